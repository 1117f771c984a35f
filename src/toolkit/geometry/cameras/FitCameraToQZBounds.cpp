#include "toolkit/geometry/cameras/FitCameraToQZBounds.h"

#include "engine/draw/Camera.h"
#include "toolkit/geometry/shapes/QZBounds.h"

namespace Tessera {

COMPONENT(FitCameraToQZBounds) {
    FIELD(target);
    FIELD(setOnAwake);
    MESSAGE(UpdateCameraToBounds);
}

void FitCameraToQZBounds::UpdateCameraToBounds() {
    if (!target) return;
    const Vector3 center = target->Center(), extents = target->Extents();
    object().setPosition({center.x, object().position().y, center.z});
    if (extents.z == 0) return;
    Camera& camera = *object().component<Camera>();
    camera.aspect = extents.x / extents.z;
    camera.orthographicSize = extents.z;
}

}  // namespace Tessera
