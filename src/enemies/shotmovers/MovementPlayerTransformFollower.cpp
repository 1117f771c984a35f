/*
 * Follows the player through its base and is culled once timeToLive is used up.
 */
#include "enemies/shotmovers/MovementPlayerTransformFollower.h"

#include "gameflow/GameController.h"
#include "player/PlayerController.h"

namespace game {

COMPONENT(MovementPlayerTransformFollower) {
    BASE(MovementTransformFollower);
    FIELD(timeToLive);
}

void MovementPlayerTransformFollower::restart() {
    Movement::restart();
    currentTimeToLive = timeToLive;
}

void MovementPlayerTransformFollower::updateWhileAlive() {
    // The player is only the fallback: a followTransform that is already set stays.
    if (!followTransform) followTransform = GameController::instance()->player->object();
    MovementTransformFollower::updateWhileAlive();
    currentTimeToLive -= Time::delta;
    if (currentTimeToLive <= 0) cull();
}

}  // namespace game
