#pragma once
#include <algorithm>
#include <span>

namespace Tessera {

/// A triangle by the numbers of its corners.
struct QZTriIndexes {
    int a, b, c;

    bool Contains(int test) const { return test == a || test == b || test == c; }
    bool Contains(std::span<const int> test) const {
        return std::ranges::any_of(test, [this](int each) { return Contains(each); });
    }
};

}  // namespace Tessera
