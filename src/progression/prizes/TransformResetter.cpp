/*
 * Remembers the local pose an object has at created() and puts it back, exactly or slightly
 * scattered, on resetTransform().
 */
#include "progression/prizes/TransformResetter.h"

#include <cmath>

#include "engine/core/Random.h"

namespace game {

COMPONENT(TransformResetter) {
    FIELD(randomTweakage);
    MESSAGE(resetTransform);
}

namespace {

/// All are equally likely: three angles by chance would favour the poles.
Quaternion anyRotation() {
    // The arcsine thins out the steep pitches: 0.5 gives 30 degrees, so half of the draws lie
    // between -30 and 30.
    const float pitch = std::asin(Random::range(-1.0f, 1.0f)) * 180 / kPi;
    return Quaternion::euler({pitch, Random::range(0.0f, 360.0f), Random::range(0.0f, 360.0f)});
}

}  // namespace

void TransformResetter::created() {
    localPosition = object().localPosition();
    localRotation = object().localRotation();
}

void TransformResetter::resetTransform() {
    object().setLocalPosition(randomTweakage ? localPosition + Random::insideUnitSphere() * 0.01f : localPosition);
    object().setLocalRotation(randomTweakage ? anyRotation() : localRotation);
}

}  // namespace game
