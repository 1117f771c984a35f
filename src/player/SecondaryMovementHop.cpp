/*
 * Moves the object's local height along a curve, one hop at a time. The end of each hop starts the
 * next, until stopAll breaks the chain.
 */
#include "player/SecondaryMovementHop.h"

#include "engine/core/Random.h"
#include "foundation/AnimationHelper.h"

namespace game {

COMPONENT(SecondaryMovementHop) {
    BASE(SecondaryMovement);
    FIELD(yMovement);
    FIELD(hopTime);
    FIELD(randomTweakage);
    FIELD(hopOnStart);
}

void SecondaryMovementHop::enabled() {
    if (hopOnStart) startMovement();
}

void SecondaryMovementHop::startMovement() {
    // Without this a second start would leave two chains of hops setting the same height.
    stopAll();
    hop(hopTime);
}

void SecondaryMovementHop::stopMovement() {
    stopAll();
    object().setLocalPosition({});
}

// The random factor is applied to hopTime afresh, so deviations do not add up: 1 second gives hops
// of 0.9 to 1.1.
void SecondaryMovementHop::hop(float time) {
    if (time <= 0) return;
    AnimationHelper::lerpMe(
        this, time, Curve::linear(0, 0, 1, 1),
        [this](float phase) {
            const Vector3 place = object().localPosition();
            object().setLocalPosition({place.x, yMovement(phase), place.z});
        },
        [this] { hop(randomTweakage ? hopTime * Random::range(0.9f, 1.1f) : hopTime); });
}

}  // namespace game
