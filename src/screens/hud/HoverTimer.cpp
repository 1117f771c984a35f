/*
 * Tweens a ring between no size and the scale last given to setScale, and hands its fill on to the
 * image. Growing and shrinking share one handle, so the latest call wins. The curve is fetched on
 * leaving the pool, which therefore has to come before the first tween.
 */
#include "screens/hud/HoverTimer.h"

#include "engine/interface/Image.h"
#include "foundation/AnimationHelper.h"

namespace game {

COMPONENT(HoverTimer) {
    BASE(ActorThatPools);
    FIELD(timerFill);
}

void HoverTimer::OnExitPool(ActorObjectPool&) {
    myCurve = AnimationHelper::curveWithType(AnimationCurveType::overshoot);
    Reset();
}

void HoverTimer::SetFill(float fillAmount) { timerFill->fillAmount = fillAmount; }

void HoverTimer::setScale(const Vector3& theScale) {
    scale = theScale;
    object().setLocalScale(scale);
}

void HoverTimer::ScaleUp() { tween(0.4f, 0, 1); }

void HoverTimer::ScaleDown() { tween(0.35f, 1, 0); }

void HoverTimer::tween(float seconds, float from, float to) {
    stop(tween_);  // a plane that grazes the goal would have two of them fight
    // An inactive ring takes its full size at once.
    if (!isActive()) return object().setLocalScale(scale);
    // Without clamping, the curve can carry the size past its end before it settles.
    tween_ = AnimationHelper::lerpMe(
        this, seconds, myCurve,
        [this, from, to](float part) { object().setLocalScale(scale * AnimationHelper::lerpNoClamp(from, to, part)); },
        [this] { object().setLocalScale(scale); });
}

}  // namespace game
