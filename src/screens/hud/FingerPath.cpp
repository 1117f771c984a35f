/*
 * Lays a trail from a fixed ring of dots. An interval counted down in update leads to releaseDot,
 * which puts the next dot at the finger's position and starts its fade; the dot switches itself
 * off at the end.
 */
#include "screens/hud/FingerPath.h"

#include "engine/interface/Graphic.h"
#include "foundation/AnimationHelper.h"

namespace game {

COMPONENT(FingerPathDot) {}
COMPONENT(FingerPath) {
    FIELD(timeInterval);
    FIELD(dots);
}

void FingerPath::update() {
    thisTime -= Time::delta;
    if (thisTime >= 0 || dots.empty()) return;
    releaseDot();
    thisTime = timeInterval;
}

void FingerPath::releaseDot() {
    // Wraps around before the access; the caller has ruled out an empty list, which would divide
    // by zero here.
    dotIndex %= dots.size();
    FingerPathDot& dot = *dots[dotIndex++];
    dot.object().setPosition(object().position());
    // Four dots at 0.5 seconds fade for 1.5 each. A single dot gets 0 and stays hidden.
    dot.resetDot(timeInterval * float(dots.size() - 1));  // it is gone just when it is needed again
}

void FingerPathDot::resetDot(float fadeTime) {
    stopAll();
    object().setActive(fadeTime > 0);
    if (!object().isActive()) return;
    const Ref<Graphic> theGraphic = object().component<Graphic>();
    theGraphic->setAlpha(1);
    AnimationHelper::lerpMe(
        this, fadeTime, AnimationHelper::curveWithType(AnimationCurveType::easeIn),
        [theGraphic](float part) { theGraphic->setAlpha(1 - clamp01(part)); },
        [this, theGraphic] {
            theGraphic->setAlpha(0);
            object().setActive(false);
        });
}

}  // namespace game
