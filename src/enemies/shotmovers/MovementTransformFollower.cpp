/*
 * Eases its object toward a followed object's position plus an offset.
 */
#include "enemies/shotmovers/MovementTransformFollower.h"

namespace game {

COMPONENT(MovementTransformFollower) {
    BASE(Movement);
    FIELD(followTransform);
    FIELD(followOffset);
    FIELD(followSpeed);
}

void MovementTransformFollower::updateWhileAlive() {
    if (!followTransform) return;
    // With followSpeed 0.5, a frame of 0.1 s covers 0.2 of the remaining distance.
    const float part = followSpeed > 0 ? clamp01(Time::delta / followSpeed) : 1;
    object().setPosition(lerp(object().position(), followTransform->position() + followOffset, part));
}

}  // namespace game
