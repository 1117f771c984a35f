/*
 * Turns the object towards a tagged scene object on each update.
 */
#include "enemies/looks/LookAtCenterFrustrum.h"

#include "engine/core/World.h"

namespace game {

COMPONENT(LookAtCenterFrustrum) { FIELD(flip); }

void LookAtCenterFrustrum::update() {
    // Looked up only while none is held, so the search is not repeated every frame.
    if (!transformToLookAt) transformToLookAt = World::current().withTag("centerFrustrumTransform");
    if (transformToLookAt) object().lookAt(transformToLookAt->position());
}

}  // namespace game
