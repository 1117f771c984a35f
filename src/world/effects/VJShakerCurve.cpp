#include "world/effects/VJShakerCurve.h"

#include "engine/core/Random.h"
#include "engine/core/World.h"
#include "engine/interface/WidgetRect.h"

namespace game {

COMPONENT(VJShakerCurve) {
    FIELD(shakeDistance);
    FIELD(curve);
    FIELD(timeScale);
}

void VJShakerCurve::enabled() {
    original = object().localPosition();
    if (trans) anchorPos = {trans->anchoredPosition().x, trans->anchoredPosition().y, 0};
}

void VJShakerCurve::start() {
    curve.before = curve.after = Curve::Wrap::pingPong;
    trans = object().component<WidgetRect>();
}

void VJShakerCurve::update() {
    const float currentShakeValue = shakeDistance * curve(float(Time::sinceSceneLoaded()) * timeScale);
    object().setLocalPosition(original + anchorPos + Random::onUnitSphere() * currentShakeValue);
}

}  // namespace game
