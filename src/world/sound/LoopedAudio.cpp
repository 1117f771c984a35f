/*
 * A clip is started as a loop on a given AudioSourceController, at the master volume times the
 * volume that PitchedAudioList works out for this clip.
 */
#include "world/sound/LoopedAudio.h"

#include "engine/core/Random.h"
#include "engine/sound/AudioSource.h"
#include "world/sound/AudioSourceController.h"
#include "world/sound/PitchedAudioList.h"

namespace game {

RECORD(LoopedAudio) {
    FIELD(clip);
    FIELD(pitch);
    FIELD(volume);
    FIELD(mixingGroup);
    FIELD(startFromRandomPoint);
}

RECORD(KeyedLoopedAudio) {
    FIELD(key);
    FIELD(audio);
}

float LoopedAudio::volumeForClip(const AudioClip& clip) const { return PitchedAudioList::volumeForClip(clip, volume); }

bool LoopedAudio::playOnSourceWithVolume(AudioSourceController& source, float masterVolume) const {
    // Without a clip the source is not touched, so what it was playing goes on.
    if (!clip) return false;
    source.playClip(clip, masterVolume * volumeForClip(*clip), pitch, true, mixingGroup);
    // The position is counted in samples of this clip, so playClip() has to put the clip on the
    // source first.
    if (startFromRandomPoint)
        source.object().component<AudioSource>()->setSamplePosition(Random::range(0, int(clip->samples())));
    return true;
}

}  // namespace game
