#pragma once
#include "engine/core/Component.h"

namespace engine {
class AudioClip;
class AudioSource;
class MixerGroup;
}  // namespace engine

namespace game {

/// One of the sources that all sounds share. Whoever starts a loop keeps the source, and stops it.
class AudioSourceController : public Component {
public:
    /// While it is off, what is started is not heard. Loops wait until it is on again.
    void switchSound(bool on);

    void playClip(const Ref<AudioClip>& clip, float volume, float pitch, bool loops, const Ref<MixerGroup>& group);
    void playClip(const Ref<AudioClip>& clip, float volume, bool loops) { playClip(clip, volume, 1, loops, {}); }
    void stopSource();
    bool isPlaying();
    /// It plays, or has a loop that will.
    bool isTaken() { return isPlaying() || loopWaits_; }
    bool isLooping();
    /// It is taken, by a sound of this group.
    bool isTakenBy(const Ref<MixerGroup>& group);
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
    bool soundIsOn_ = false;
    bool loopWaits_ = false;
};

}  // namespace game
