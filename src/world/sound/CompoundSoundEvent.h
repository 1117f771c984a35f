#pragma once
#include "world/sound/PitchedAudioList.h"

namespace game {

/// The air of a place: something that goes on, and sounds now and then.
struct CompoundSoundEvent {
    std::string eventKey = "compound_event";
    float minimumTimeDelay = 0.5f, maximumTimeDelay = 1.5f;  // seconds between two of the random sounds
    KeyedPitchedAudioList backgroundLoop{"BackgroundLoop", {}};
    KeyedPitchedAudioList randomEvents{"RandomSounds", {}};

    float eventCountdown = 0;  // seconds until the next random sound

    std::string loopID() const { return eventKey + "loop"; }
    bool hasBackgroundLoop() const { return !backgroundLoop.audioList.clipList.empty(); }
    void startBackgroundLoop();
    void stopBackgroundLoop() const;
    void resetCountdown();
    void countdownToEvent(float elapsed);
};

}  // namespace game
