#include "engine/sound/Sound.h"

#include <SDL.h>

#include "engine/core/Log.h"
#include "engine/data/Assets.h"
#include "engine/data/Files.h"
#include "engine/sound/SoundRecipe.h"

namespace engine {

namespace {

/// Newer versions of SDL name a device of ALSA's even where there is none, and ALSA then fills the terminal with
/// errors. Since it can also play without a card, as to Bluetooth headphones, it is tried once.
bool canBeHeard(bool isFirstLook) {
    if (!isFirstLook && SDL_GetCurrentAudioDriver() == std::string_view("alsa") &&
        files::read("/proc/asound/pcm").value_or("").find("playback") == std::string::npos)
        return false;
    return SDL_GetNumAudioDevices(0) != 0;
}

}  // namespace

Sound::Sound() : mixer_(std::make_unique<Mixer>()) {}
Sound::~Sound() { closeDevice(); }

bool Sound::connect() {
    SDL_AudioSpec wanted{}, given{};
    wanted.freq = mixer_->rate();
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = 512;
    wanted.callback = [](void* mixer, Uint8* bytes, int size) {
        static_cast<Mixer*>(mixer)->mix(reinterpret_cast<float*>(bytes), size / int(2 * sizeof(float)));
    };
    wanted.userdata = mixer_.get();
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return false;
    if (canBeHeard(nextTry_ == INFINITY)) device_ = SDL_OpenAudioDevice(nullptr, 0, &wanted, &given, 0);
    if (!device_) return SDL_QuitSubSystem(SDL_INIT_AUDIO), false;
    SDL_PauseAudioDevice(device_, 0);
    nextTry_ = INFINITY;
    // Another driver would take the card from the desktop's sound server while that starts anew.
    SDL_SetHint(SDL_HINT_AUDIODRIVER, SDL_GetCurrentAudioDriver());
    unprepared_ = Assets::current().names(TypeOf<SoundRecipe>::info);
    return isHeard_ = true;
}

void Sound::openDevice() {
    Sound& self = World::current().get<Sound>();
    self.mixer_ = std::make_unique<Mixer>(48000);
    if (self.connect()) return;
    hearNothing();
    self.nextTry_ = Time::real;
    log::info("There is no sound device, so the game stays quiet; it looks for one every two seconds.");
}

void Sound::pauseDevice(bool paused) {
    if (const unsigned device = World::current().get<Sound>().device_) SDL_PauseAudioDevice(device, paused);
}

/// One in each frame: described sounds are ready soon after the start, and nothing waits for them.
void Sound::prepareNext() {
    if (unprepared_.empty()) return;
    const Ref<SoundRecipe> next = Assets::current().get<SoundRecipe>(unprepared_.back());
    if (!next->isTune()) next->prepare();
    unprepared_.pop_back();
}

void Sound::hasBegun(AudioClip& clip) {
    auto* tune = hasDevice() ? dynamic_cast<SoundRecipe*>(&clip) : nullptr;  // without one, frames wait for a tune
    if (!tune || !tune->isTune()) return;
    constexpr std::size_t kKept = 3;  // those of the hangar, the landscape and a boss
    std::vector<Ref<SoundRecipe>>& tunes = World::current().get<Sound>().tunes_;
    std::erase(tunes, Ref(tune));
    tunes.insert(tunes.begin(), tune);
    if (tunes.size() <= kKept) return;
    if (tunes.back()) tunes.back()->forget();
    tunes.pop_back();
}

void Sound::closeDevice() {
    if (!device_) return;
    SDL_CloseAudioDevice(device_);
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    device_ = 0;
}

void Sound::writeTo(const std::string& path) {
    Sound& self = World::current().get<Sound>();
    self.closeDevice();
    self.isHeard_ = true;
    self.file_ = std::make_unique<WavWriter>(path, self.mixer_->rate());
}

void Sound::frameEnds() {
    if (device_) {
        prepareNext();
        // Newer versions of SDL play on to a device that is no longer there.
        if (SDL_GetAudioDeviceStatus(device_) == SDL_AUDIO_PLAYING && SDL_GetNumAudioDevices(0) != 0) return;
        log::info("The sound device is gone; it is looked for every two seconds.");
        closeDevice();
        nextTry_ = Time::real;
    }
    if (Time::real >= nextTry_) {
        if (connect()) return log::info("The sound device is back.");
        nextTry_ = Time::real + 2;
    }
    unheard_ += double(Time::realDelta) * mixer_->rate();
    const int frames = int(unheard_);
    unheard_ -= frames;
    if (!file_) return mixer_->skip(frames);
    piece_.resize(size_t(frames) * 2);
    mixer_->mix(piece_.data(), frames);
    file_->write(piece_.data(), frames);
}

}  // namespace engine
