#pragma once
#include "engine/core/Component.h"
#include "engine/core/Curve.h"

namespace engine {
class AudioClip;
class MixerGroup;
}  // namespace engine

namespace game {

class AudioSourceController;

/// Clips for one occasion. Each time another one sounds, at another pitch, so that it does not tire.
struct PitchedAudioList {
    Curve pitchCurve;  // over 0 to 1, where a place is drawn each time
    std::vector<Ref<AudioClip>> clipList;
    float volume = 1;
    Ref<MixerGroup> mixingGroup;
    bool dampenOverlaps = false;  // softer when the last one has not finished
    bool looped = false;

    /// A pitch that is drawn by chance.
    float pitch() const;
    float pitchAt(float position) const { return pitchCurve.empty() ? 1 : pitchCurve(position); }
    Ref<AudioClip> clip() const;
    float volumeForClip(const AudioClip& clip) const { return volumeForClip(clip, volume); }
    /// A setting "sound volume <name of the clip>" goes before what the content says.
    static float volumeForClip(const AudioClip& clip, float volume);

    // False when there is no clip.
    bool playOnSourceWithVolume(AudioSourceController& source, float masterVolume);
    bool playOnSourceWithVolumeAndPitch(AudioSourceController& source, float masterVolume, float pitch);
    /// For hits, at about the pitch to which many sounds in a row have driven them.
    bool playOnSourceWithVolumeBulletPitch(AudioSourceController& source, float masterVolume);

private:
    double lastPlayTime = -1;
};

/// The sounds of one pilot, enemy or boss.
struct KeyedPitchedAudioList {
    std::string key = "string_key";
    PitchedAudioList audioList;
};

}  // namespace game
