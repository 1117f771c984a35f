#include "toolkit/geometry/trails/TrailHistory.h"

namespace Tessera {

void TrailHistory::Add(const Vector3& position, const Vector3& direction, const Quaternion& rotation) {
    if (size == history.size()) {  // the new place lies between the newest and the oldest
        history.insert(history.begin() + std::ptrdiff_t(startIndex), std::make_unique<TrailStruct>());
        startIndex = (startIndex + 1) % history.size();
    }
    (*this)[int(size++)].Init(position, direction, rotation);
}

void TrailHistory::Remove() {
    if (size == 0) return;
    (*this)[0].Clear();
    startIndex = (startIndex + 1) % history.size();
    --size;
}

}  // namespace Tessera
