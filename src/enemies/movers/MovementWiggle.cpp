/*
 * Keeps flying forward while it switches between turning and straight phases, each with its own
 * countdown. No phase runs until firstTurnCountdown has fallen below zero.
 */
#include "enemies/movers/MovementWiggle.h"

#include "engine/core/Random.h"

namespace game {

COMPONENT(MovementWiggle) {
    BASE(Movement);
    FIELD(turnSpeed);
    FIELD(turnDuration);
    FIELD(forwardDuration);
    FIELD(firstTurnDelay);
    FIELD(randomTweak);
    MESSAGE(disableRandomTweakage);
}

void MovementWiggle::restart() {
    Movement::restart();
    prepareFirstTurn(randomTweak ? Random::range(-0.2f, 0.2f) : 0);
}

// Draws one last tweak, which holds until the next restart; from then on the delay is exactly
// firstTurnDelay.
void MovementWiggle::disableRandomTweakage() {
    prepareFirstTurn(Random::range(-0.2f, 0.2f));
    randomTweak = false;
}

void MovementWiggle::prepareFirstTurn(float tweak) {
    isTurning = true;
    turnCountdown = turnDuration * 0.5f;  // half a turn, so that the course stays the same on the whole
    firstTurnCountdown = firstTurnDelay + tweak;
}

void MovementWiggle::updateWhileAlive() {
    firstTurnCountdown -= Time::delta;
    if (firstTurnCountdown < 0) {
        float& countdown = isTurning ? turnCountdown : forwardCountdown;
        countdown -= Time::delta;
        if (isTurning) turnBy(way(turnSpeed));
        if (countdown <= 0) {
            isTurning = !isTurning;
            // From 125 degrees a second and 0.3 seconds, the first half turn gives 18.75 degrees
            // and the next full one -37.5, so the heading swings evenly about the course.
            if (isTurning) turnSpeed = -turnSpeed;
            (isTurning ? turnCountdown : forwardCountdown) = isTurning ? turnDuration : forwardDuration;
        }
    }
    flyForward(way(speed));
}

}  // namespace game
