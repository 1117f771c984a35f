#pragma once
#include "engine/core/Component.h"

namespace engine {
class AudioClip;
class AudioSource;
class MixerGroup;
}  // namespace engine

namespace game {

/// One of the sources that all sounds share. Who started a loop keeps it, and stops it.
class AudioSourceController : public Component {
public:
    bool soundIsOn = false;  // what is started sounds only while this is set

    void playClip(const Ref<AudioClip>& clip, float volume, float pitch, bool loops, const Ref<MixerGroup>& group);
    void playClip(const Ref<AudioClip>& clip, float volume, bool loops) { playClip(clip, volume, 1, loops, {}); }
    void stopSource();
    bool isPlaying();
    bool isLooping();
    float clipLength();
    void setPitch(float pitch);
    /// Until `unDuck`; what is started in between sounds as it should.
    void duckToVolume(float volume);
    void unDuck();
    void fadeTo(float volume, float time);

private:
    AudioSource& source();
    /// Ends a move that is still under way.
    void moveVolume(float volume, float time);

    Ref<AudioSource> mySource;
    float saveVolume = 0;  // how loud it is when it is not ducked
};

}  // namespace game
