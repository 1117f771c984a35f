/*
 * Sets the object's x scale each frame from a curve, read at a clock that runs at speed.
 */
#include "player/bullets/LaserPulsate.h"

#include "gameflow/GameController.h"

namespace game {

COMPONENT(LaserPulsate) {
    FIELD(scaleMagnitude);
    FIELD(speed);
    FIELD(pulsateOnStart);
}

void LaserPulsate::update() {
    if (!doPlayAnimation || GameController::instance()->gameIsPaused) return;
    // Read on the first animated frame; y and z keep these values from then on.
    if (std::exchange(firstTime, false)) theScale = object().localScale();
    theScale.x = scaleMagnitude(lerpValue);
    object().setLocalScale(theScale);
    lerpValue += Time::delta * speed;
    // Subtracting keeps the remainder: 10.02 goes on at 0.02.
    if (lerpValue > 10) lerpValue -= 10;
}

}  // namespace game
