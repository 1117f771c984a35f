/*
 * Adds up the seconds that pass and sets the object's local position from swing accordingly.
 */
#include "screens/hud/FingerAnimator.h"

#include "world/effects/ForWeeks.h"

namespace game {

COMPONENT(FingerAnimator) {
    FIELD(speed);
    FIELD(magnitude);
}

void FingerAnimator::update() {
    phase += double(Time::delta);
    object().setLocalPosition(swing(phase, speed, magnitude));
}

}  // namespace game
