/*
 * Points the avoider at a place each frame, before the avoider's own update uses up the target
 * heading. While the avoider is unwinding this has no effect, as it then follows a different
 * heading. Reaching the target does not clear it; that is up to the caller.
 */
#include "toolkit/geometry/motion/CollisionAvoiderLocomotion.h"

#include "foundation/debug/Gizmos.h"
#include "toolkit/geometry/motion/CollisionAvoider.h"

namespace Tessera {

COMPONENT(CollisionAvoiderLocomotion) {
    FIELD(avoider);
    FIELD(targetTolerance);
    FIELD(target);
    MESSAGE(drawGizmosSelected);
    FRAME_ORDER(-1);  // the avoider steers by it in the same frame
}

void CollisionAvoiderLocomotion::created() {
    if (!avoider) avoider = object().component<CollisionAvoider>();
}

void CollisionAvoiderLocomotion::update() {
    if (hasTarget()) avoider->setTargetHeading(target - avoider->Position());
}

bool CollisionAvoiderLocomotion::IsAtTarget() const { return distance(avoider->Position(), target) < targetTolerance; }

void CollisionAvoiderLocomotion::drawGizmosSelected() {
    if (hasTarget()) game::Gizmos::DrawWireSphere(target, targetTolerance);
}

}  // namespace Tessera
