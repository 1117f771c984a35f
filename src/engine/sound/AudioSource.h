#pragma once
#include "engine/core/Component.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/MixerGroup.h"

namespace engine {

/// Plays one clip at a time. All but the clip may change while it plays.
class AudioSource : public Component {
public:
    Ref<AudioClip> clip;
    Ref<MixerGroup> group;
    float volume = 1;  // 0 to 1
    float pitch = 1;   // 2 is twice as fast and an octave higher
    bool loop = false;
    bool playOnStart = false;  // each time it appears
    bool positional = false;   // softer when it is far from the AudioListener, and from its side
    float fullWithin = 5;      // distance up to which a positional one is as loud as can be

    /// From the beginning, or from where it was paused or set to. Without a clip, or hidden, nothing plays.
    void play();
    void pause();
    void stop();
    /// False as soon as the clip is over.
    bool isPlaying() const;

    float time() const;  // seconds into the clip
    int64_t samplePosition() const;
    void setSamplePosition(int64_t sample);

    /// How loud it is on each side, with its group and from where it stands.
    Mixer::Sound sound() const;

    void enabled() override;
    void lateUpdate() override;
    void disabled() override;

private:
    Mixer::Voice voice_ = 0;
    int64_t startAt_ = 0;
    bool isComing_ = false;   // it plays as soon as its clip is ready
    bool isUnheard_ = false;  // it began where nobody listened, and only takes its time
};

}  // namespace engine
