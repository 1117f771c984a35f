#include "toolkit/audio/AudioStreamFromFile.h"

#include "engine/core/Log.h"
#include "engine/data/Assets.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/AudioSource.h"
#include "toolkit/audio/AudioBankExternal.h"

namespace Tessera {

COMPONENT(AudioStreamFromFile) {
    FIELD(fileName);
    FIELD(threeD);
    FIELD(autoPlay);
    FIELD(externalBank);
    FIELD(popluateFromExternal);
}

void AudioStreamFromFile::update() {
    if (!popluateFromExternal && !success)
        if (const auto address = externalBank->GetClipStreamByFileName(fileName)) stream(*address);
    AudioSource& source = *object().component<AudioSource>();
    if (autoPlay && source.clip && !source.isPlaying()) source.play();
}

void AudioStreamFromFile::stream(const std::string& address) {
    success = true;
    AudioSource& source = *object().component<AudioSource>();
    clip_ = Assets::current().make<AudioClip>(address);
    try {
        const std::string file = AudioBankExternal::read(address);
        clip_->set({file.begin(), file.end()});  // a long one stays packed, and is decoded while it plays
        source.clip = clip_;
        source.positional = threeD;
    } catch (const std::exception& error) { log::error(address + ": " + error.what(), &object()); }
}

void AudioStreamFromFile::destroyed() {
    if (clip_) Assets::current().discard(*clip_);
}

}  // namespace Tessera
