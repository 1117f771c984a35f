/*
 * Shakes its object about the place noted on enabling, by a distance read from a curve over the
 * scene's time; disabling puts it back.
 */
#include "world/effects/VJShakerCurve.h"

#include "engine/core/Random.h"
#include "engine/core/World.h"

namespace game {

COMPONENT(VJShakerCurve) {
    FIELD(shakeDistance);
    FIELD(curve);
    FIELD(timeScale);
}

void VJShakerCurve::enabled() { original = object().localPosition(); }

void VJShakerCurve::start() { curve.before = curve.after = Curve::Wrap::pingPong; }

void VJShakerCurve::update() {
    // At timeScale 0.25 a curve one unit long takes four seconds each way.
    const float currentShakeValue = shakeDistance * curve(float(Time::sinceSceneLoaded()) * timeScale);
    object().setLocalPosition(original + Random::onUnitSphere() * currentShakeValue);
}

}  // namespace game
