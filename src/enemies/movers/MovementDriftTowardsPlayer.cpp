/*
 * Moves the object towards the player's target at driftSpeed, without turning it.
 */
#include "enemies/movers/MovementDriftTowardsPlayer.h"

#include "gameflow/GameController.h"

namespace game {

COMPONENT(MovementDriftTowardsPlayer) {
    BASE(Movement);
    FIELD(driftSpeed);
}

void MovementDriftTowardsPlayer::initializeMover() { thePlayer = GameController::instance()->playerTarget; }

void MovementDriftTowardsPlayer::updateWhileAlive() {
    // Both positions are local, so the two objects need parents with the same space to meet.
    object().setLocalPosition(moveTowards(object().localPosition(), thePlayer->localPosition(), way(driftSpeed)));
}

}  // namespace game
