/*
 * Turns by turnSpeed and then flies ahead at each update, which traces a circle.
 */
#include "enemies/movers/MovementAlwaysBeTurning.h"

namespace game {

COMPONENT(MovementAlwaysBeTurning) {
    BASE(Movement);
    FIELD(turnSpeed);
}

void MovementAlwaysBeTurning::updateWhileAlive() {
    turnBy(way(turnSpeed));
    flyForward(way(speed));
}

}  // namespace game
