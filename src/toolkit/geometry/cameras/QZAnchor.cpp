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
    const Ray ray = targetCamera->viewportRay({viewportPosition.x, viewportPosition.y});
    object().setPosition(ray.origin + ray.direction.normalized() * distanceFromCamera);
    if (!constantUpdate) destroy(this);
}

}  // namespace Tessera
