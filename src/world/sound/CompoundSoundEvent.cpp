/*
 * A background loop is started and stopped under an ID made from eventKey, so the key must not
 * change in between. Beside it, countdownToEvent() uses up the time its caller passes in and plays
 * one of the random sounds whenever the countdown falls below zero.
 */
#include "world/sound/CompoundSoundEvent.h"

#include "engine/core/Random.h"
#include "world/sound/SoundController.h"

namespace game {

RECORD(CompoundSoundEvent) {
    FIELD_NAMING(eventKey, "landscape");
    FIELD(minimumTimeDelay);
    FIELD(maximumTimeDelay);
    FIELD(backgroundLoop);
    FIELD(randomEvents);
}

void CompoundSoundEvent::startBackgroundLoop() {
    if (!hasBackgroundLoop()) return;
    backgroundLoop.audioList.looped = true;
    SoundController::playLoopingEvent(loopID(), loopID());
}

void CompoundSoundEvent::stopBackgroundLoop() const { SoundController::stopLoopingEvent(loopID()); }

void CompoundSoundEvent::resetCountdown() { eventCountdown = Random::range(minimumTimeDelay, maximumTimeDelay); }

void CompoundSoundEvent::countdownToEvent(float elapsed) {
    eventCountdown -= elapsed;
    // The countdown begins at 0, so unless resetCountdown() comes first, the first call with time
    // elapsed plays a sound.
    if (eventCountdown >= 0) return;
    SoundController::playSoundEvent(&randomEvents.audioList);
    // Time beyond zero is dropped: 5 seconds passed at once still give one sound and a newly drawn
    // delay.
    resetCountdown();
}

}  // namespace game
