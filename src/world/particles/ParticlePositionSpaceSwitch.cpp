/*
 * Rewrites the positions of particles close to their end, after the frame's updates.
 */
#include "world/particles/ParticlePositionSpaceSwitch.h"

#include "engine/draw/effects/ParticleSystem.h"

namespace game {

COMPONENT(ParticlePositionSpaceSwitch) {}

void ParticlePositionSpaceSwitch::start() { effect_ = object().component<ParticleSystem>(); }

void ParticlePositionSpaceSwitch::lateUpdate() {
    if (!effect_) return;
    // The limit follows the frame time: 0.04 seconds at 0.02 a frame.
    for (Particle& particle : effect_->particles())
        if (particle.remaining <= 2 * Time::delta) particle.position = object().toWorld(particle.position);
}

}  // namespace game
