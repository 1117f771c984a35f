#include "toolkit/audio/AudioBank.h"

#include "engine/core/Log.h"
#include "engine/sound/AudioClip.h"
#include "foundation/collections/IListExtensions.h"
#include "toolkit/audio/AudioClipPlayback.h"
#include "toolkit/audio/AudioController.h"

namespace Tessera {

COMPONENT(AudioBank) {
    FIELD(clips);
    FIELD(audioBankName);
    FIELD(volume);
    FIELD(autoPlayBank);
    FIELD(musicBank);
    MESSAGE(PlayRandomFromBank);
}

void AudioBank::start() {
    game::IListExtensions::Shuffle(clips);
    isShuffled = true;
    enabled();
}

void AudioBank::enabled() {
    if (isShuffled && autoPlayBank && musicBank) run(autoPlay());
}

void AudioBank::PlayRandomFromBank() {
    playCurrent();
    advance();
}

Routine AudioBank::autoPlay() {
    constexpr float kPauseOfEmptyBank = 1;  // seconds; it may be filled later
    while (autoPlayBank) {
        const Ref<AudioClip> clip = playCurrent();
        co_await seconds(clip ? clip->length() : kPauseOfEmptyBank);
        advance();
    }
}

Ref<AudioClip> AudioBank::playCurrent() {
    if (clips.empty()) {
        log::info("There is nothing in this AudioBank - " + object().name + " " + audioBankName, &object());
        return nullptr;
    }
    const Ref<AudioClip> clip = clips[lastPlayed % clips.size()];
    AudioController::Instance()->PlayClip(clip, volume, false);
    return clip;
}

void AudioBank::advance() {
    if (++lastPlayed < clips.size()) return;
    lastPlayed = 0;
    game::IListExtensions::Shuffle(clips);
}

}  // namespace Tessera
