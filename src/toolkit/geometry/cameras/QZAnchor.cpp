#include "toolkit/geometry/cameras/QZAnchor.h"

#include "engine/core/World.h"
#include "engine/draw/Camera.h"

namespace Tessera {

COMPONENT(QZAnchor) {
    FIELD(targetCamera);
    FIELD(distanceFromCamera);
    FIELD(viewportPosition);
    FIELD(constantUpdate);
}

void QZAnchor::lateUpdate() {
    if (!targetCamera) targetCamera = Camera::main();
    if (!targetCamera) return;
    const Vector2 place{viewportPosition.x, viewportPosition.y};
    const Vector3 eye = targetCamera->viewportToWorld({place.x, place.y, 0});
    object().setPosition(eye + targetCamera->viewportRay(place).direction * distanceFromCamera);
    if (!constantUpdate) destroy(this);
}

}  // namespace Tessera
