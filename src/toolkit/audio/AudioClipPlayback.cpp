#include "toolkit/audio/AudioClipPlayback.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/core/World.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/AudioSource.h"

namespace Tessera {

COMPONENT(AudioClipPlayback) {
    FIELD(numChannels);
    FIELD(minPitch);
    FIELD(maxPitch);
    FIELD(audioClipObjectBlueprint);
}

void AudioClipPlayback::created() {
    if (!object().componentBelow<AudioSource>())
        for (int i = 0; i < numChannels; ++i) addChannel(i);
    for (AudioSource* source : object().componentsBelow<AudioSource>()) {
        source->playOnStart = false;
        source->stop();
        source->volume = 1;
        sources.push_back(source);
    }
}

void AudioClipPlayback::addChannel(int number) {
    SceneObject& channel = audioClipObjectBlueprint ? instantiate(*audioClipObjectBlueprint, &object())
                                                    : object().world().add("", &object());
    channel.name = (number < 10 ? "ClipSource_0" : "ClipSource_") + std::to_string(number);
    channel.setLocalPosition({});
    if (!channel.component<AudioSource>()) channel.add<AudioSource>();
}

int AudioClipPlayback::PlayAudioClip(AudioClip* clip, float volume, bool looping) {
    return PlayAudioClip(clip, volume, Random::range(minPitch, maxPitch), looping);
}

int AudioClipPlayback::PlayAudioClip(AudioClip* clip, float volume, float pitch, const Vector3& position,
                                     bool looping) {
    if (!clip) {
        log::error("Was not sent an AudioClip", &object());
        return -1;
    }
    const auto free = std::ranges::find_if(sources, [](const AudioSource* each) { return each && !each->isPlaying(); });
    if (free == sources.end()) {
        log::warning("No free AudioSource playing " + clip->name, &object());
        return -1;
    }
    AudioSource& source = **free;
    source.clip = clip;
    source.volume = volume;
    source.pitch = pitch;
    source.loop = looping;
    source.object().setPosition(position);
    source.play();
    return int(free - sources.begin());
}

void AudioClipPlayback::StopAudioClip(int channel) {
    if (channel != -1) sources.at(size_t(channel))->stop();
}

void AudioClipPlayback::SetVolume(int channel, float volume) {
    if (channel != -1) sources.at(size_t(channel))->volume = volume;
}

}  // namespace Tessera
