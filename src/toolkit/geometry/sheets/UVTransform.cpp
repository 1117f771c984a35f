#include "toolkit/geometry/sheets/UVTransform.h"

#include "engine/draw/Camera.h"

namespace Tessera {

COMPONENT(UVTransform) { FIELD(uvWithinCamera); }

Vector2 UVTransform::UV() const {
    const Vector3 seen = uvWithinCamera->worldToViewport(object().position());
    return {seen.x, seen.y};
}

void UVTransform::lateUpdate() {
    const Vector2 now = UV();
    // The stored value changes only when the limit is reached, so slow drift adds up until it
    // counts as a change.
    dirty = (now - uv).squaredLength() >= 1e-10f;
    if (dirty) uv = now;
}

}  // namespace Tessera
