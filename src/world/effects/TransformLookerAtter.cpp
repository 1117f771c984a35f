/*
 * Turns its object each update towards a target or away from it; the guns' aim can fill in for a
 * missing one.
 */
#include "world/effects/TransformLookerAtter.h"

#include "player/battery/FiringTargetController.h"

namespace game {

COMPONENT(TransformLookerAtter) {
    FIELD(transformToLookAt);
    FIELD(lookAway);
    FIELD(lookAtUpperScreenCenter);
}

void TransformLookerAtter::update() {
    if (lookAtUpperScreenCenter && !transformToLookAt)
        if (const auto aim = FiringTargetController::instance()) transformToLookAt = aim->forwardTarget;
    if (!transformToLookAt) return;
    const Vector3 target = transformToLookAt->position();
    // The target mirrored through the object: from 2, with the target at 5, it looks at 2 * 2 - 5
    // = -1.
    object().lookAt(lookAway ? object().position() * 2 - target : target);
}

}  // namespace game
