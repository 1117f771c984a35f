/*
 * Moves an object toward a target plus an offset; the player variant finds its own target and
 * culls itself when its time is up.
 */
#include "enemies/MovementTransformFollower.h"

#include "gameflow/GameController.h"
#include "player/PlayerController.h"

namespace game {

COMPONENT(MovementTransformFollower) {
    BASE(Movement);
    FIELD(followTransform);
    FIELD(followOffset);
    FIELD(followSpeed);
}
COMPONENT(MovementPlayerTransformFollower) {
    BASE(MovementTransformFollower);
    FIELD(timeToLive);
}

void MovementTransformFollower::updateWhileAlive() {
    if (!followTransform) return;
    // This share of the remaining gap is closed per update, so the approach slows down. With
    // followSpeed 0.5 and frames of 0.02 seconds it is 0.04, which leaves about 36% of the gap
    // after half a second.
    const float part = followSpeed > 0 ? clamp01(Time::delta / followSpeed) : 1;
    object().setPosition(lerp(object().position(), followTransform->position() + followOffset, part));
}

void MovementPlayerTransformFollower::restart() {
    Movement::restart();
    currentTimeToLive = timeToLive;
}

void MovementPlayerTransformFollower::updateWhileAlive() {
    if (!followTransform) followTransform = GameController::instance()->player->object();
    MovementTransformFollower::updateWhileAlive();
    currentTimeToLive -= Time::delta;
    // At 0.1 seconds a frame, a life of 0.25 ends in the third update, after its move.
    if (currentTimeToLive <= 0) cull();
}

}  // namespace game
