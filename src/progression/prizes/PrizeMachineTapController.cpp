/*
 * Turns taps on a machine into either an action or a wobble. onTap() sets the action and
 * onlyWobble() takes it away; shakeOnTap decides between them, so a finger presses the machine in
 * only in the second mode, and a click runs the action only in the first. Movements go through
 * move(), which stops the one before.
 */
#include "progression/prizes/PrizeMachineTapController.h"

#include "foundation/AnimationHelper.h"
#include "foundation/debug/ZDebug.h"

namespace game {

COMPONENT(PrizeMachineTapController) {
    FIELD(bounceShape);
    FIELD(movementTarget);
    FIELD(startBounce);
    FIELD(bounceVector);
    FIELD(pressDownTime);
    FIELD(springUpTime);
    FIELD(shakeOnTap);
}

/// The machine may have been hidden while a finger held it down.
void PrizeMachineTapController::enabled() {
    isPressedIn_ = false;
    if (movementTarget) movementTarget->setLocalPosition(startBounce);
}

void PrizeMachineTapController::onTap(std::function<void()> action) {
    tapAction = std::move(action);
    shakeOnTap = false;
}

void PrizeMachineTapController::onlyWobble() {
    tapAction = nullptr;
    shakeOnTap = true;
}

void PrizeMachineTapController::pointerClicked(const Pointer&) {
    ZDebug::Log("Tappy! action? ", trueOrFalse(tapAction != nullptr));
    if (shakeOnTap || !tapAction) return;
    const std::function<void()> action = tapAction;  // a copy: the action puts another in its place
    action();
}

void PrizeMachineTapController::pointerDown(const Pointer&) {
    if (shakeOnTap) pressDown();
}

void PrizeMachineTapController::pointerUp(const Pointer&) {
    // Tests the state and not shakeOnTap, so a machine that was pressed in springs back even if
    // the mode changed under the finger.
    if (isPressedIn_) springUp();
}

void PrizeMachineTapController::pressDown() {
    isPressedIn_ = true;
    move(startBounce, bounceVector, pressDownTime, AnimationHelper::curveWithType(AnimationCurveType::easeInEaseOut));
}

void PrizeMachineTapController::springUp() {
    isPressedIn_ = false;
    move(bounceVector, startBounce, springUpTime, bounceShape);
}

void PrizeMachineTapController::bounce() {
    // Comes before the delay is set, because move() starts with stopAll(). The extra 0.01 lets the
    // press finish: with 0.1 seconds the spring starts at 0.11.
    pressDown();
    AnimationHelper::playAfterDelay(this, pressDownTime + 0.01f, [this] { springUp(); });
}

void PrizeMachineTapController::move(Vector3 from, Vector3 to, float time, const Curve& curve) {
    stopAll();
    AnimationHelper::lerpMe(this, time, curve, [target = movementTarget, from, to](float part) {
        target->setLocalPosition(AnimationHelper::lerpNoClamp(from, to, part));
    });
}

}  // namespace game
