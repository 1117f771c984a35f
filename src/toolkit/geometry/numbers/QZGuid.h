#pragma once
#include <cstdint>
#include <random>

namespace Tessera {

struct QZGuid {
    /// A random number of either sign that is unlikely to come twice.
    static std::int32_t CreateGuid() { return std::int32_t(std::random_device()()); }
};

}  // namespace Tessera
