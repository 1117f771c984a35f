#include "toolkit/geometry/cameras/QZLookAtTarget.h"

#include "engine/data/PlatformFacts.h"
#include "foundation/debug/GizmoExtensions.h"

namespace Tessera {

COMPONENT(QZLookAtTarget) {
    FIELD(target);
    FIELD(rotationOffset);
    FIELD(forceUpdate);
    MESSAGE(drawGizmos);
}

void QZLookAtTarget::update() {
    if (!platformFacts().editor)
        snap();
    else if (forceUpdate)
        ForceLookAt();
}

void QZLookAtTarget::snap() {
    if (target) object().setRotation(towardsTarget() * Quaternion::euler(rotationOffset));
}

void QZLookAtTarget::ForceLookAt() {
    if (target) object().setRotation(Quaternion::euler(rotationOffset) * towardsTarget());
}

void QZLookAtTarget::drawGizmos() {
    if (target) game::GizmoExtensions::DrawDashedLine(object().position(), target->position(), 0.25f, 0.25f);
}

}  // namespace Tessera
