#include "toolkit/audio/AudioController.h"

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/data/Assets.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/AudioSource.h"
#include "toolkit/audio/AudioBank.h"
#include "toolkit/audio/AudioClipPlayback.h"

namespace Tessera {

COMPONENT(AudioController) {
    FIELD(fxClips);
    FIELD(buttonClip);
    FIELD(musicSourceA);
    FIELD(musicSourceB);
    FIELD(crossFadeDuration);
    FIELD(audioBanks);
    MESSAGE(PlayButtonPress);
    MESSAGE(PlayRandomFromBank);
    MESSAGE(StopMusic);
    ANSWER(PlayMusic, self.PlayMusic(Assets::current().get<AudioClip>(argument.toText()), 1));
}

int AudioController::PlayClip(AudioClip* clip, float volume, bool looping) {
    return fxClips->PlayAudioClip(clip, volume, looping);
}

int AudioController::PlayClipAtPosition(AudioClip* clip, float volume, const Vector3& position, bool looping) {
    return fxClips->PlayAudioClip(clip, volume, 1, position, looping);
}

int AudioController::PlayButtonPress(float volume) { return PlayClip(buttonClip, volume, false); }
void AudioController::StopClip(int channel) { fxClips->StopAudioClip(channel); }
void AudioController::SetVolume(int channel, float volume) { fxClips->SetVolume(channel, volume); }

bool AudioController::PlayRandomFromBank(const std::string& bankName) {
    const int index = GetAudioBankIndex(bankName);
    if (index < 0)
        log::info("Audio Bank " + bankName + " does not exist", &object());
    else
        audioBanks[size_t(index)]->PlayRandomFromBank();
    return index >= 0;
}

int AudioController::GetAudioBankIndex(const std::string& bankName) const {
    const std::string part = lowered(bankName);
    for (size_t i = 0; i < audioBanks.size(); ++i)
        if (audioBanks[i] && lowered(audioBanks[i]->audioBankName).find(part) != std::string::npos) return int(i);
    return -1;
}

void AudioController::PlayMusic(AudioClip* clip, float volume) {
    const Ref<AudioSource> previous = activeMusicSource;
    if (previous && previous->clip == clip) return;
    stopAll();  // a fade that is under way would end by stopping the source that is taken now
    activeMusicSource = previous == musicSourceA ? musicSourceB : musicSourceA;
    activeMusicSource->clip = clip;
    activeMusicSource->volume = previous ? 0 : volume;
    activeMusicSource->play();
    if (previous) run(crossFade(previous, activeMusicSource, volume));
}

Routine AudioController::crossFade(Ref<AudioSource> previous, Ref<AudioSource> next, float volume) {
    isFadingMusic = true;
    const float startVolume = previous->volume;
    for (float elapsed = 0; elapsed < crossFadeDuration;) {
        co_await endOfFrame();
        elapsed += Time::delta;
        const float t = clamp01(elapsed / crossFadeDuration);
        previous->volume = startVolume * (1 - t);
        next->volume = volume * t;
    }
    previous->stop();
    next->volume = volume;
    isFadingMusic = false;
}

void AudioController::SetMusicVolume(AudioClip* clip, float volume) {
    for (AudioSource* source : {musicSourceA, musicSourceB})
        if (source && source->clip == clip) source->volume = volume;
}

void AudioController::StopMusic() {
    stopAll();
    for (AudioSource* source : {musicSourceA, musicSourceB})
        if (source) source->stop(), source->clip = nullptr;
    activeMusicSource = nullptr;
    isFadingMusic = false;
}

}  // namespace Tessera
