/*
 * Sets a random start colour, at the start or when a derived class asks. colourWasChosen runs only
 * after a colour has really been set.
 */
#include "world/particles/ParticleStartColour.h"

#include "engine/draw/effects/ParticleSystem.h"
#include "foundation/device/SystemHelper.h"

namespace game {

COMPONENT(ParticleStartColour) {
    FIELD(particleSprayColour);
    FIELD(sprayParticle);
}

void ParticleStartColour::start() {
    if (!sprayParticle) sprayParticle = object().component<ParticleSystem>();
    chooseColour();
}

void ParticleStartColour::chooseColour() {
    if (!sprayParticle || particleSprayColour.empty()) return;
    sprayParticle->setStartColor(SystemHelper::randomElement(particleSprayColour));
    colourWasChosen();
}

}  // namespace game
