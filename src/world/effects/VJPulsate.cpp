/*
 * Scales its object each update by a curve's value, either against its first scale or as the size
 * itself. The place on the curve moves on after each use and stands still in a pause; an empty
 * curve disables the component in start.
 */
#include "world/effects/VJPulsate.h"

#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "world/effects/ForWeeks.h"

namespace game {

COMPONENT(VJPulsate) {
    FIELD(scaleMagnitude);
    FIELD(speed);
    FIELD(pulsateOnStart);
    FIELD(relativeScale);
    MESSAGE(reset);
}

void VJPulsate::start() {
    doPlayAnimation = pulsateOnStart;
    if (!scaleMagnitude.empty()) return;
    ZDebug::Log("VJPulsate contains no keys");
    setEnabled(false);
}

void VJPulsate::update() {
    if (!doPlayAnimation || GameController::instance()->gameIsPaused) return;
    // Noted at the first update that runs, not in start, so a scale set in between still counts.
    if (std::exchange(firstTime, false)) theScale = initialScale = object().localScale();
    object().setLocalScale((relativeScale ? theScale : Vector3::one) * scaleMagnitude(lerpValue));
    lerpValue = further(scaleMagnitude, lerpValue, Time::delta * speed);
}

void VJPulsate::reset() {
    // Until then no scale has been noted that could be restored.
    if (firstTime) return;
    lerpValue = 0;
    theScale = initialScale;
}

}  // namespace game
