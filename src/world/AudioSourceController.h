#pragma once
#include "engine/core/Component.h"

namespace engine {
class AudioClip;
class AudioSource;
class MixerGroup;
}

namespace game {

/// One of the sources that all sounds share. Who started a loop keeps it, and stops it.
class AudioSourceController : public Component {
public:
    bool soundIsOn = false;  // what is started sounds only while this is set

    void created() override;

    void playClip(const Ref<AudioClip>& clip, float volume, float pitch, bool loops, const Ref<MixerGroup>& group);
    void playClip(const Ref<AudioClip>& clip, float volume, bool loops);
    void stopSource();
    bool isPlaying();
    bool isLooping();
    float clipLength();
    void setPitch(float pitch);
    void duckToVolume(float volume);
    void unDuck();
    void fadeTo(float volume, float time);

private:
    AudioSource& source();

    Ref<AudioSource> mySource;
    float saveVolume = 0;  // before it was ducked
};

}  // namespace game
