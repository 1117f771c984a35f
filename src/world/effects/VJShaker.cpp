/*
 * Both shakers jump each frame to a random point on a sphere about a rest position, one without
 * end, the other in a routine lasting shakeDuration.
 */
#include "world/effects/VJShaker.h"

#include "engine/core/Random.h"

namespace game {

COMPONENT(VJShaker) { FIELD(shakeDistance); }
COMPONENT(VJShakey) {
    FIELD(shakeDuration);
    FIELD(shakeDistance);
    MESSAGE(shake);
}

void VJShaker::update() { object().setLocalPosition(original + Random::onUnitSphere() * shakeDistance); }

Routine VJShakey::tremble() {
    const Vector3 rest = object().localPosition();
    for (float elapsed = 0; elapsed < shakeDuration;) {
        elapsed += Time::delta;
        object().setLocalPosition(rest + Random::onUnitSphere() * shakeDistance);
        co_await endOfFrame();
    }
    // Otherwise the object would stay at its last random offset.
    object().setLocalPosition(rest);
}

}  // namespace game
