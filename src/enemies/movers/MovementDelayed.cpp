/*
 * Counts timeForDelay down after a restart, then leaves the flying to the base.
 */
#include "enemies/movers/MovementDelayed.h"

namespace game {

COMPONENT(MovementDelayed) {
    BASE(Movement);
    FIELD(timeForDelay);
}

void MovementDelayed::restart() {
    countdown = timeForDelay;
    Movement::restart();
}

void MovementDelayed::updateWhileAlive() {
    // The update that ends the delay does not move yet.
    if (countdown > 0)
        countdown -= Time::delta;
    else
        Movement::updateWhileAlive();
}

}  // namespace game
