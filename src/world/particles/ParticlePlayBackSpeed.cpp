/*
 * Sets the speed once at the start, so effects added below the object later keep their own.
 */
#include "world/particles/ParticlePlayBackSpeed.h"

#include "engine/draw/effects/ParticleSystem.h"

namespace game {

COMPONENT(ParticlePlayBackSpeed) { FIELD(playBackSpeed); }

void ParticlePlayBackSpeed::start() {
    for (ParticleSystem* effect : object().componentsBelow<ParticleSystem>(true))
        effect->simulationSpeed = playBackSpeed;
}

}  // namespace game
