/*
 * Closes a share of the remaining gap to the player's target at each update, so it slows down as
 * it gets near.
 */
#include "enemies/shotmovers/MovementAirDrop.h"

#include "gameflow/GameController.h"

namespace game {

COMPONENT(MovementAirDrop) {
    BASE(Movement);
    FIELD(driftSpeed);
}

void MovementAirDrop::initializeMover() { thePlayer = GameController::instance()->playerTarget; }

void MovementAirDrop::updateWhileAlive() {
    const Vector3 goal = thePlayer->position();
    // The clamp stops a long frame from overshooting: a fall of 1.5 becomes 1, which lands exactly
    // at the goal's height.
    const float part = clamp01(way(driftSpeed)), fall = clamp01(5 * way(driftSpeed));
    Vector3 place = object().position();
    place.x += (goal.x - place.x) * part;
    place.y += (goal.y - place.y) * fall;  // much faster than it comes closer
    place.z += (goal.z - place.z) * part;
    object().setPosition(place);
}

}  // namespace game
