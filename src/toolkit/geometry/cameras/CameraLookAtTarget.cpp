#include "toolkit/geometry/cameras/CameraLookAtTarget.h"

#include "foundation/debug/GizmoExtensions.h"

namespace Tessera {

COMPONENT(CameraLookAtTarget) {
    FIELD(target);
    FIELD(speed);
    MESSAGE(drawGizmos);
}

void CameraLookAtTarget::HardSnap(const SceneObject& towards, float dt) {
    object().setRotation(slerp(object().rotation(), Quaternion::look(towards.position() - object().position()), dt));
}

void CameraLookAtTarget::drawGizmos() {
    if (target) game::GizmoExtensions::DrawDashedLine(object().position(), target->position(), 0.25f, 0.25f);
}

}  // namespace Tessera
