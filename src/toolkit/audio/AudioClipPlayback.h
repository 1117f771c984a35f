#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace engine {
class AudioClip;
class AudioSource;
}  // namespace engine

namespace Tessera {

/// Channels for short sounds: the sources below it, or so many new ones. When all are busy, none is cut off.
class AudioClipPlayback : public Component {
public:
    int numChannels = 30;
    float minPitch = 0.8f, maxPitch = 1.2f;
    Ref<SceneObject> audioClipObjectBlueprint;  // for new channels

    std::vector<Ref<AudioSource>> sources;

    void created() override;

    // --- Each gives the number of the channel, or -1.
    /// With a random pitch.
    int PlayAudioClip(AudioClip* clip, float volume, bool looping);
    int PlayAudioClip(AudioClip* clip, float volume, float pitch, bool looping) {
        return PlayAudioClip(clip, volume, pitch, object().position(), looping);
    }
    int PlayAudioClip(AudioClip* clip, float volume, float pitch, const Vector3& position, bool looping);

    // --- With -1 they do nothing.
    void StopAudioClip(int channel);
    void SetVolume(int channel, float volume);

private:
    void addChannel(int number);
};

}  // namespace Tessera
