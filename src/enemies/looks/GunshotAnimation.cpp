/*
 * Reacts to the notice that a gun will soon shoot. The base only logs it; the other class chains
 * compress, pop and reset, each started when the one before it ends, and all scale only the depth.
 */
#include "enemies/looks/GunshotAnimation.h"

#include "engine/core/Text.h"
#include "foundation/AnimationHelper.h"
#include "foundation/debug/ZDebug.h"

namespace game {

COMPONENT(GunshotAnimation) {
    FIELD(animatedObject);
    MESSAGE(gunWillShoot);
}
COMPONENT(GunshotAnimationZBoing) {
    BASE(GunshotAnimation);
    FIELD(zBoingMin);
    FIELD(zBoingMax);
    FIELD(squeezeTime);
    FIELD(popTime);
    FIELD(resetTime);
    MESSAGE(compress);
}

void GunshotAnimation::gunWillShoot(float seconds) { ZDebug::Log("gun will shoot in ", seconds); }

void GunshotAnimationZBoing::disabled() {
    cancelLater("compress");
    if (animatedObject) setDepth(1, 1, 1);
}

// Starts early enough for the squeeze to end with the shot: for a shot in 1 second and a squeeze
// of 0.2, it begins after 0.8.
void GunshotAnimationZBoing::gunWillShoot(float seconds) { later("compress", seconds - squeezeTime); }

void GunshotAnimationZBoing::compress() {
    // Ends an earlier cycle that would still be changing the same scale.
    stopAll();
    AnimationHelper::lerpMe(
        this, squeezeTime, [this](float part) { setDepth(1, zBoingMin, part); }, [this] { pop(); });
}

void GunshotAnimationZBoing::pop() {
    AnimationHelper::lerpMe(
        this, popTime, [this](float part) { setDepth(zBoingMin, zBoingMax, part); }, [this] { reset(); });
}

void GunshotAnimationZBoing::reset() {
    AnimationHelper::lerpMe(this, resetTime, [this](float part) { setDepth(zBoingMax, 1, part); });
}

}  // namespace game
