/*
 * Flies forward all the time; when waitTime has run out it starts one turn, which changeInPlay
 * runs beside the updates, to where the player was when it began.
 */
#include "enemies/movers/MovementTurnTowardsPlayer.h"

#include "gameflow/GameController.h"
#include "gameflow/PlayTime.h"

namespace game {

COMPONENT(MovementTurnTowardsPlayer) {
    BASE(Movement);
    FIELD(waitTime);
    FIELD(turnTime);
}

void MovementTurnTowardsPlayer::initializeMover() { thePlayer = GameController::instance()->playerTarget; }

void MovementTurnTowardsPlayer::restart() {
    Movement::restart();
    stop(turning_);  // the turn of an earlier life
    isTurning = false;
    waitCountdown = waitTime;
}

void MovementTurnTowardsPlayer::updateWhileAlive() {
    waitCountdown -= Time::delta;
    // isTurning stays true after the turn, so there is one per restart.
    if (waitCountdown < 0 && !isTurning) turn();
    flyForward(way(speed));
}

void MovementTurnTowardsPlayer::turn() {
    isTurning = true;
    const Quaternion from = object().localRotation();
    // lookAt only serves to work out the goal; the old rotation is put back below, so that the
    // turn can blend from it.
    object().lookAt(thePlayer->position());
    const Quaternion to = object().localRotation();
    object().setLocalRotation(from);
    turning_ = changeInPlay(*this, turnTime,
                            [this, from, to](float part) { object().setLocalRotation(slerp(from, to, part)); });
}

}  // namespace game
