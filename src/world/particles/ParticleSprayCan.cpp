/*
 * Sprays between touch down and touch up, and picks the next colour on release, so that it is set
 * before the next spray.
 */
#include "world/particles/ParticleSprayCan.h"

#include "engine/draw/effects/ParticleSystem.h"
#include "foundation/debug/ZDebug.h"

namespace game {

COMPONENT(ParticleSprayCan) {
    BASE(ParticleStartColour);
    MESSAGE(shipMountDidTouchDown);
    MESSAGE(shipMountDidTouchUp);
}

void ParticleSprayCan::shipMountDidTouchDown() {
    if (sprayParticle) sprayParticle->play();
}

void ParticleSprayCan::shipMountDidTouchUp() {
    if (sprayParticle) sprayParticle->stop();
    chooseColour();
}

// Needs no check of sprayParticle, since chooseColour has made it.
void ParticleSprayCan::colourWasChosen() { ZDebug::Log("SPRAY COLOUR: ", printField(sprayParticle->startColor())); }

}  // namespace game
