/*
 * Picks a random colour for each living particle in every step, independently of the others, so
 * the same one can come twice running. An empty list leaves the colours alone.
 */
#include "world/particles/ParticleRandStartColour.h"

#include "engine/draw/Picture.h"
#include "engine/draw/effects/ParticleSystem.h"
#include "foundation/device/SystemHelper.h"

namespace game {

COMPONENT(ParticleRandStartColour) { FIELD(particleColours); }

void ParticleRandStartColour::start() { effect_ = object().component<ParticleSystem>(); }

void ParticleRandStartColour::step() {
    if (!effect_ || particleColours.empty()) return;
    for (Particle& particle : effect_->particles())
        particle.startColor = Pixel(SystemHelper::randomElement(particleColours)).color();
}

}  // namespace game
