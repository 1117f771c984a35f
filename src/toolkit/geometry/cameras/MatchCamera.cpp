#include "toolkit/geometry/cameras/MatchCamera.h"

#include "engine/draw/Camera.h"

namespace Tessera {

COMPONENT(MatchCamera) {
    FIELD(target);
    FIELD(constantUpdate);
    MESSAGE(CopyFromTargetCamera);
}

void MatchCamera::CopyFromTargetCamera() {
    if (!target) target = Camera::main();
    if (!target) return;
    object().setPosition(target->object().position());
    object().setRotation(target->object().rotation());
    Camera& camera = *object().component<Camera>();
    camera.orthographic = target->orthographic;
    camera.orthographicSize = target->orthographicSize;
    camera.aspect = target->aspectRatio();
    camera.leastAspect = target->leastAspect;
    camera.farPlane = target->farPlane;
    camera.nearPlane = target->nearPlane;
    camera.fieldOfView = target->fieldOfView;
}

}  // namespace Tessera
