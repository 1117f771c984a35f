/*
 * Reads its settings at each restart, flies forward, and turns once about the up axis when the
 * wait is over. settingsName gives the first part of each key, so a derived class can fly by other
 * numbers.
 */
#include "enemies/movers/MovementWaitThenTurn.h"

#include "config/EnvironmentController.h"
#include "gameflow/GameController.h"
#include "gameflow/PlayTime.h"

namespace game {

COMPONENT(MovementWaitThenTurn) {
    BASE(Movement);
    FIELD(waitTime);
    FIELD(turnDegrees);
    FIELD(turnTime);
}

void MovementWaitThenTurn::restart() {
    Movement::restart();
    stop(turning_);  // the turn of an earlier life
    isTurning = false;
    const auto setting = [this](const char* name) {
        return EnvironmentController::floatForKey(std::string(settingsName()) + " " + name);
    };
    waitCountdown = waitTime = setting("waitTime");
    // Only the size is used, as the fleet key picks the side: 35 and -35 both give 35 for left and
    // -35 otherwise.
    turnDegrees = std::fabs(setting("turnDegrees"));
    if (!EnvironmentController::boolForKey("fleet turn left")) turnDegrees = -turnDegrees;
    turnTime = setting("turnTime");
    speed = setting("speed");
}

void MovementWaitThenTurn::updateWhileAlive() {
    waitCountdown -= way(1);
    if (waitCountdown < 0 && !isTurning) turn();
    flyForward(way(speed));
}

void MovementWaitThenTurn::turn() {
    isTurning = true;
    const Quaternion from = object().localRotation();
    const Quaternion to = Quaternion::aroundAxis(turnDegrees, Vector3::up) * from;
    // A play speed of 2 cuts a turnTime of 1 to 0.5, so the play speed must not be zero.
    turning_ = changeInPlay(*this, turnTime / GameController::instance()->GetGamePlaySpeed(),
                            [this, from, to](float part) { object().setLocalRotation(slerp(from, to, part)); });
}

}  // namespace game
