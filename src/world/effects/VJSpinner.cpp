/*
 * Turns its object about an axis at a rate scaled by the play speed, and rests in a pause. start
 * settles axis and speed before the random first turn, which already needs the axis; with
 * waitToBeTurnedOn, update then does nothing until turnOn.
 */
#include "world/effects/VJSpinner.h"

#include "engine/core/Random.h"
#include "gameflow/GameController.h"

namespace game {

COMPONENT(VJSpinner) {
    FIELD(speed);
    FIELD(axis);
    FIELD(randomAxis);
    FIELD(randomSpeed);
    FIELD(randomStart);
    FIELD(spaceSelf);
    FIELD(waitToBeTurnedOn);
    MESSAGE(turnOn);
}

void VJSpinner::start() {
    if (randomAxis) axis = Random::onUnitSphere();
    // At most a tenth either way: -10 ends between -11 and -9.
    if (randomSpeed) speed += Random::range(-0.1f, 0.1f) * speed;
    if (randomStart) turn(Random::range(0.0f, 360.0f));
    if (waitToBeTurnedOn) readyToUse = false;
}

void VJSpinner::update() {
    const Ref<GameController> game = GameController::instance();
    if (readyToUse && !game->gameIsPaused) turn(speed * Time::delta * game->GetGamePlaySpeed());
}

void VJSpinner::turn(float degrees) {
    const Quaternion step = Quaternion::aroundAxis(degrees, axis);
    // Multiplied from the left, the step turns about the world's axis; normalizing stops rounding
    // errors from growing over many frames.
    if (spaceSelf)
        object().turnBy(step);
    else
        object().setRotation((step * object().rotation()).normalized());
}

}  // namespace game
