/*
 * Projects the object's position into the picture of withinCamera, which must be set, dropping the
 * depth.
 */
#include "toolkit/geometry/sheets/UVSource.h"

#include "engine/draw/Camera.h"

namespace Tessera {

COMPONENT(UVSource) { FIELD(withinCamera); }

Vector2 UVSource::GetUv() const {
    const Vector3 seen = withinCamera->worldToViewport(object().position());
    return {seen.x, seen.y};
}

}  // namespace Tessera
