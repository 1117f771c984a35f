/*
 * Waits out timeForDelay, then slides along x to a side drawn at each restart.
 */
#include "enemies/movers/MovementCritter.h"

#include "engine/core/Random.h"

namespace game {

COMPONENT(MovementCritter) {
    BASE(Movement);
    FIELD(timeForDelay);
}

void MovementCritter::restart() {
    goRight = Random::value() >= 0.5f;
    countdown = timeForDelay;
}

void MovementCritter::updateWhileAlive() {
    if (countdown > 0) {
        countdown -= Time::delta;
        return;
    }
    position = object().position();
    direction = goRight ? object().right() : -object().right();
    // Only x changes, so a turned object is slower: a right vector 60 degrees off the x axis gives
    // half the speed.
    position.x += way(speed) * direction.x;
    object().setPosition(position);
}

}  // namespace game
