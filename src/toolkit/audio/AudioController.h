#pragma once
#include <string>
#include <vector>

#include "foundation/SingletonActor.h"

namespace engine {
class AudioClip;
class AudioSource;
}  // namespace engine

namespace Tessera {

class AudioBank;
class AudioClipPlayback;

/// Sounds, banks of sounds and music for a scene of its own. The game's sounds go through `SoundController` instead.
class AudioController : public game::SingletonActor<AudioController> {
public:
    Ref<AudioClipPlayback> fxClips;
    Ref<AudioClip> buttonClip;
    Ref<AudioSource> musicSourceA, musicSourceB;
    float crossFadeDuration = 0.4f;  // seconds
    std::vector<Ref<AudioBank>> audioBanks;

    // --- Each gives the number of the channel, or -1. Those without a place take a random pitch.
    int PlayClip(AudioClip* clip, float volume, bool looping);
    int PlayClipAtPosition(AudioClip* clip, float volume, const Vector3& position, bool looping);
    int PlayClipAtTransform(AudioClip* clip, float volume, const SceneObject& transform, bool looping) {
        return PlayClipAtPosition(clip, volume, transform.position(), looping);
    }
    int PlayButtonPress(float volume);
    void StopClip(int channel);
    void SetVolume(int channel, float volume);

    // --- A part of a bank's name, in any letter case, finds the first that has it.
    bool PlayRandomFromBank(const std::string& bankName);
    int GetAudioBankIndex(const std::string& bankName) const;

    /// Fades over from what is playing, unless that is this clip.
    void PlayMusic(AudioClip* clip, float volume);
    void SetMusicVolume(AudioClip* clip, float volume);
    void StopMusic();
    bool IsFadingMusic() const { return isFadingMusic; }

    /// Its music ends when it is hidden, and so must all that it remembers of it.
    void disabled() override { StopMusic(); }

private:
    Routine crossFade(Ref<AudioSource> previous, Ref<AudioSource> next, float volume);

    Ref<AudioSource> activeMusicSource;
    bool isFadingMusic = false;
};

}  // namespace Tessera
