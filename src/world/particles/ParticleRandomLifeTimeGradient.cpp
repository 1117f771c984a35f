/*
 * Picks one gradient at the start for the whole effect, so its particles share it; without
 * gradients the effect keeps its own.
 */
#include "world/particles/ParticleRandomLifeTimeGradient.h"

#include "engine/draw/effects/ParticleSystem.h"
#include "foundation/device/SystemHelper.h"

namespace game {

COMPONENT(ParticleRandomLifeTimeGradient) { FIELD(myGradients); }

void ParticleRandomLifeTimeGradient::start() {
    const Ref<ParticleSystem> effect = object().component<ParticleSystem>();
    if (effect && !myGradients.empty()) effect->colorOverLifetime = SystemHelper::randomElement(myGradients);
}

}  // namespace game
