#include "toolkit/audio/AudioSetChildVolume.h"

#include <utility>

#include "engine/sound/AudioSource.h"

namespace Tessera {

COMPONENT(AudioSetChildVolume) {
    FIELD(volume);
    ANSWER(setVolume, self.volume = argument.toFloat());
}

void AudioSetChildVolume::start() {
    for (AudioSource* source : object().componentsBelow<AudioSource>()) sources.push_back(source);
}

void AudioSetChildVolume::update() {
    volume = clamp01(volume);
    if (std::exchange(volumeCache, volume) == volume) return;
    for (AudioSource* source : sources)
        if (source) source->volume = volume;
}

}  // namespace Tessera
