/*
 * Turns objects at each update, one class toward a tagged scene object, the other by the world's
 * forward axis.
 */
#include "enemies/LookAtCenterFrustrum.h"

#include "engine/core/World.h"

namespace game {

COMPONENT(LookAtCenterFrustrum) { FIELD(flip); }
COMPONENT(LookStraightDown) { FIELD(flip); }

void LookAtCenterFrustrum::update() {
    // Found once and then kept; until the tagged object exists, each update searches again.
    if (!transformToLookAt) transformToLookAt = World::current().withTag("centerFrustrumTransform");
    if (transformToLookAt) object().lookAt(transformToLookAt->position());
}

void LookStraightDown::update() { object().lookAt(flip ? Vector3::forward : object().position() - Vector3::forward); }

}  // namespace game
