#pragma once
#include <algorithm>
#include <cstdint>
#include <limits>

namespace game {

/// Nobody loses a fortune by earning one coin too many.
inline int saturatedSum(int a, int b) {
    using Limits = std::numeric_limits<int>;
    return int(std::clamp<int64_t>(int64_t(a) + b, Limits::min(), Limits::max()));
}

}  // namespace game
