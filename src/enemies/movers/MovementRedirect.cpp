/*
 * Flies along its own forward; after redirectDelay it steers towards the player for
 * redirectDuration, then holds that heading.
 */
#include "enemies/movers/MovementRedirect.h"

#include "gameflow/GameController.h"

namespace game {

COMPONENT(MovementRedirect) {
    BASE(Movement);
    FIELD(redirectDelay);
    FIELD(redirectDuration);
    FIELD(turnSpeed);
}

void MovementRedirect::initializeMover() { thePlayer = GameController::instance()->playerTarget; }

void MovementRedirect::restart() {
    Movement::restart();
    countDownToTurn = redirectDelay;
    turnCountdown = redirectDuration;
}

void MovementRedirect::updateWhileAlive() {
    // Taken before the rotation changes, so direction shows a turn one update later.
    direction = object().forward();
    countDownToTurn -= Time::delta;
    if (countDownToTurn < 0 && turnCountdown > 0) {
        turnCountdown -= Time::delta;
        const Quaternion heading = Quaternion::look(thePlayer->position() - position);
        // Closes a share of the gap each time: turnSpeed 1 over 0.25 seconds makes up roughly a
        // fifth, so the course bends towards the player without reaching him.
        object().setRotation(lerp(object().rotation(), heading, Time::delta * turnSpeed));
    }
    Movement::updateWhileAlive();
}

}  // namespace game
