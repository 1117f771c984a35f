#pragma once
#include <algorithm>
#include <memory>
#include <vector>

#include "toolkit/geometry/trails/TrailStruct.h"

namespace Tessera {

/// A queue of samples that uses its memory again. They never move, so they may point to each other.
class TrailHistory {
public:
    int Count() const { return int(size); }
    /// 0 is the oldest.
    TrailStruct& operator[](int index) {
        return *history.at((size_t(index) + startIndex) % std::max<size_t>(history.size(), 1));
    }

    void Add(const Vector3& position, const Vector3& direction, const Quaternion& rotation);
    /// The oldest, if there is any.
    void Remove();

private:
    std::vector<std::unique_ptr<TrailStruct>> history;
    size_t startIndex = 0, size = 0;
};

}  // namespace Tessera
