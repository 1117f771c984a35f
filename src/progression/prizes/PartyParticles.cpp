/*
 * Switches a camera and a particle system on together, plays the burst with a sound, and has a
 * timer switch both off again.
 */
#include "progression/prizes/PartyParticles.h"

#include "engine/draw/Camera.h"
#include "engine/draw/effects/ParticleSystem.h"
#include "foundation/AnimationHelper.h"
#include "world/sound/SoundController.h"

namespace game {

RECORD(PartyParticles) {
    FIELD(explosionCam);
    FIELD(explosionSystem);
}

void PartyParticles::explode(SoundEventType sound, float delay) {
    if (!explosionCam || !explosionSystem) return;
    reset();  // which also ends the wait of a burst before this one
    SoundController::playSoundEvent(sound);
    explosionCam->setEnabled(true);
    explosionSystem->object().setActive(true);
    explosionSystem->play();
    // The timer belongs to the system, and the lambda keeps its own copy of this record, so it
    // does not depend on the original. A system of 2 seconds with the default delay is gone after
    // 2.05.
    AnimationHelper::playAfterDelay(explosionSystem, explosionSystem->duration + delay,
                                    [burst = *this]() mutable { burst.reset(); });
}

void PartyParticles::reset() {
    if (explosionCam) explosionCam->setEnabled(false);
    if (explosionSystem) explosionSystem->object().setActive(false);
}

}  // namespace game
