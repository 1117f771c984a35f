/*
 * Switches two groups of effects, the pilot's own and the dazzle, by whether a PlayerController is
 * found above at the start.
 */
#include "world/particles/CharacterMountParticleController.h"

#include "engine/draw/effects/ParticleSystem.h"
#include "player/PlayerController.h"

namespace game {

COMPONENT(CharacterMountParticleController) {
    FIELD(characterParticles);
    FIELD(turnOffInFitout);
    FIELD(dazzleParticles);
    MESSAGE(activateSecondaryMovement);
}

void CharacterMountParticleController::start() {
    isShipMount = bool(object().componentAbove<PlayerController>());
    if (!isShipMount) setPlaying(true, true);
}

// With active true in the plane, the own effects play unless turnOffInFitout is set, and the
// dazzle stops. With active false both groups stop.
void CharacterMountParticleController::activateSecondaryMovement(bool active) {
    setPlaying(active && !(isShipMount && turnOffInFitout), active && !isShipMount);
}

void CharacterMountParticleController::setPlaying(bool own, bool dazzle) {
    for (const Ref<ParticleSystem>& each : characterParticles)
        if (each) own ? each->play() : each->stop();
    if (dazzleParticles) dazzle ? dazzleParticles->play() : dazzleParticles->stop();
}

}  // namespace game
