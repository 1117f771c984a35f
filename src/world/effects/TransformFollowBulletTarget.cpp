/*
 * Puts its object at a target's position plus an offset each update. Without a target it takes the
 * guns' forward target as soon as their controller exists, and keeps it.
 */
#include "world/effects/TransformFollowBulletTarget.h"

#include "player/battery/FiringTargetController.h"

namespace game {

COMPONENT(TransformFollowBulletTarget) {
    FIELD(followTransform);
    FIELD(followOffset);
}

void TransformFollowBulletTarget::update() {
    if (!followTransform)
        if (const auto aim = FiringTargetController::instance()) followTransform = aim->forwardTarget;
    if (followTransform) object().setPosition(followTransform->position() + followOffset);
}

}  // namespace game
