/*
 * Swings its object on sines about the local position noted in start, and rolls it about z. Each
 * update adds the frame time to one shared phase and works the whole pose out afresh from it, so
 * rounding errors in the pose do not add up. A pause or activateSecondaryMovement(false) stops the
 * phase.
 */
#include "world/effects/VJFloaty.h"

#include "engine/core/Random.h"
#include "gameflow/GameController.h"
#include "world/effects/ForWeeks.h"

namespace game {

COMPONENT(VJFloaty) {
    FIELD(speed);
    FIELD(magnitude);
    FIELD(rotationSpeed);
    FIELD(rotationMagnitude);
    FIELD(randomTweakage);
    FIELD(moveOnStart);
    MESSAGE(activateSecondaryMovement);
}

namespace {

/// Up to a tenth of `of`, more or less.
float tweak(float of) { return Random::range(-0.1f, 0.1f) * of; }

void tweakAxes(Vector3& values) {
    values.x += tweak(values.x);
    values.z += tweak(values.y);
    values.y += tweak(values.z);
}

}  // namespace

void VJFloaty::start() {
    pos = object().localPosition();
    rot = object().localEulerAngles();
    if (randomTweakage) {
        // Each copy begins somewhere within 25 seconds either side of zero, so they do not swing
        // in step.
        phase = double(Random::range(-25.0f, 25.0f));
        tweakAxes(speed);
        tweakAxes(magnitude);
        rotationSpeed += tweak(rotationSpeed);
        rotationMagnitude += tweak(rotationMagnitude);
    }
    enableSecondaryMovement = moveOnStart;
}

void VJFloaty::update() {
    if (!enableSecondaryMovement || GameController::instance()->gameIsPaused) return;
    phase += double(Time::delta);
    object().setLocalPosition(pos + swing(phase, speed, magnitude));
    rot.z = swing(phase, rotationSpeed, rotationMagnitude);
    object().setLocalEulerAngles(rot);
}

void VJFloaty::activateSecondaryMovement(bool active) {
    enableSecondaryMovement = active;
    // The phase is kept, so switching on again takes up the swing where it stopped.
    if (active) return;
    rot.z = 0;
    object().setLocalPosition({});
    object().setLocalEulerAngles(rot);
}

}  // namespace game
