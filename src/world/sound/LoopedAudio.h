#pragma once
#include "engine/core/Component.h"

namespace engine {
class AudioClip;
class MixerGroup;
}  // namespace engine

namespace game {

class AudioSourceController;

/// A clip that goes on until it is stopped.
struct LoopedAudio {
    Ref<AudioClip> clip;
    float pitch = 1;
    float volume = 1;
    Ref<MixerGroup> mixingGroup;
    bool startFromRandomPoint = false;

    float volumeForClip(const AudioClip& clip) const;
    /// False when there is no clip.
    bool playOnSourceWithVolume(AudioSourceController& source, float masterVolume) const;
};

/// The loop of one pilot, enemy, wave or landscape.
struct KeyedLoopedAudio {
    std::string key = "string_key";
    LoopedAudio audio;
};

}  // namespace game
