#pragma once

namespace game {

/// Never finds two keys equal, so that a sorted list keeps them both: the later one behind the earlier.
template <class Key>
struct DuplicateKeyComparer {
    bool descending = false;

    int Compare(const Key& later, const Key& earlier) const {
        return (descending ? earlier < later : later < earlier) ? -1 : 1;
    }
    bool operator()(const Key& a, const Key& b) const { return Compare(a, b) < 0; }
};

}  // namespace game
