/*
 * Multiplies the velocities in every step, so the change compounds: a value of 51 gives a factor
 * of 1.02, or about 2.7 after 50 steps.
 */
#include "world/particles/ParticleAccelerator.h"

#include "engine/draw/effects/ParticleSystem.h"

namespace game {

COMPONENT(ParticleAccelerator) { FIELD(ParticleAcceleration); }

void ParticleAccelerator::start() { effect_ = object().component<ParticleSystem>(); }

void ParticleAccelerator::step() {
    if (!effect_) return;
    const float factor = ParticleAcceleration * Time::kStep;
    for (Particle& particle : effect_->particles()) particle.velocity *= factor;
}

}  // namespace game
