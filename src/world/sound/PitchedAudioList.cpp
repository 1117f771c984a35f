/*
 * Picks a clip by chance, settles its volume and pitch and hands it to a source. The pitch is
 * drawn, given by the caller, or for hits taken from the climbing one of SoundLibrary; each way
 * returns false when no clip comes out.
 */
#include "world/sound/PitchedAudioList.h"

#include "config/EnvironmentController.h"
#include "engine/core/Random.h"
#include "engine/sound/AudioClip.h"
#include "foundation/device/SystemHelper.h"
#include "world/sound/AudioSourceController.h"
#include "world/sound/SoundLibrary.h"

namespace game {

RECORD(PitchedAudioList) {
    FIELD(pitchCurve);
    FIELD(clipList);
    FIELD(volume);
    FIELD(mixingGroup);
    FIELD(dampenOverlaps);
    FIELD(looped);
}

RECORD(KeyedPitchedAudioList) {
    FIELD(key);
    FIELD(audioList);
}

float PitchedAudioList::pitch() const { return pitchAt(Random::value()); }

Ref<AudioClip> PitchedAudioList::clip() const { return SystemHelper::randomElement(clipList); }

float PitchedAudioList::volumeForClip(const AudioClip& clip, float volume) {
    // Zero counts as no setting, so the given volume then holds.
    const float tuned = EnvironmentController::floatForKey("sound volume " + clip.name);
    return tuned != 0 ? tuned : volume;
}

bool PitchedAudioList::playOnSourceWithVolume(AudioSourceController& source, float masterVolume) {
    return playOnSourceWithVolumeAndPitch(source, masterVolume, pitch());
}

bool PitchedAudioList::playOnSourceWithVolumeAndPitch(AudioSourceController& source, float masterVolume, float pitch) {
    const Ref<AudioClip> clip = this->clip();
    if (!clip) return false;
    if (dampenOverlaps) {
        // The exchange reads the last time and stores this one. A 2 second clip at pitch 1 that
        // sounds again after 0.25 seconds gives 0.125, and so about 0.54 of the volume; after its
        // full length nothing is taken off.
        const double played = (Time::now - std::exchange(lastPlayTime, Time::now)) / (clip->length() / pitch);
        masterVolume *= float(std::min(std::pow(played, 0.3), 1.0));
    }
    source.playClip(clip, masterVolume * volumeForClip(*clip), pitch, looped, mixingGroup);
    return true;
}

bool PitchedAudioList::playOnSourceWithVolumeBulletPitch(AudioSourceController& source, float masterVolume) {
    constexpr float kShrill = 1.5f;   // a long fight would drive the hits up for ever
    constexpr float kSpread = 0.06f;  // and then each would sound like the last
    const Ref<AudioClip> clip = this->clip();
    if (!clip) return false;
    // The cap comes before the spread, so the highest pitch is about 1.59.
    const float pitch = std::min(*SoundLibrary::pitchAdd, kShrill) * Random::range(1 - kSpread, 1 + kSpread);
    source.playClip(clip, masterVolume * volumeForClip(*clip), pitch, false, mixingGroup);
    return true;
}

}  // namespace game
