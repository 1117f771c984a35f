/*
 * Plays a clip as one voice of the shared mixer and keeps that voice in step with the fields.
 * `play` starts it, or sets `isComing_` while the clip is still being prepared; `lateUpdate` then
 * starts it, renews its volumes and pitch each frame, and forgets it once it has ended. `startAt_`
 * holds the place to start from while no voice runs.
 */
#include "engine/sound/AudioSource.h"

#include <algorithm>
#include <utility>

#include "engine/sound/AudioListener.h"
#include "engine/sound/Sound.h"

namespace engine {

COMPONENT(AudioSource) {
    FIELD(clip);
    FIELD(group);
    FIELD(volume);
    FIELD(pitch);
    FIELD(loop);
    FIELD(playOnStart);
    FIELD(positional);
    FIELD(fullWithin);
    MESSAGE(play);
    MESSAGE(pause);
    MESSAGE(stop);
    ANSWER(setPitch, self.pitch = argument.toFloat());
}

void AudioSource::play() {
    Sound::mixer().stop(std::exchange(voice_, 0));
    // Only with a device does an unready clip wait. `startAt_` stays untouched here, so the later
    // call still begins at the right place.
    isComing_ = clip && isActive() && Sound::hasDevice() && !clip->isReady();
    if (isComing_) return clip->prepare();
    const int64_t from = std::exchange(startAt_, 0);
    if (!clip || !isActive()) return;
    isUnheard_ = !Sound::isHeard();
    voice_ = Sound::mixer().play(Sound::isHeard() ? clip->waveform() : clip->outline(), sound(), from);
    Sound::hasBegun(*clip);
}

void AudioSource::pause() {
    if (!isPlaying()) return;
    // Must be read before the voice stops, since afterwards the mixer no longer knows its
    // position.
    startAt_ = samplePosition();
    isComing_ = false;
    Sound::mixer().stop(std::exchange(voice_, 0));
}

void AudioSource::stop() {
    startAt_ = 0;
    isComing_ = false;
    Sound::mixer().stop(std::exchange(voice_, 0));
}

bool AudioSource::isPlaying() const { return isComing_ || (voice_ && Sound::mixer().isPlaying(voice_)); }

int64_t AudioSource::samplePosition() const {
    return isPlaying() && !isComing_ ? Sound::mixer().position(voice_) : startAt_;
}

void AudioSource::setSamplePosition(int64_t sample) {
    const bool playing = isPlaying();
    startAt_ = sample;
    if (playing) play();
}

float AudioSource::time() const { return clip ? float(double(samplePosition()) / clip->sampleRate()) : 0; }

void AudioSource::enabled() {
    if (playOnStart) play();
}

void AudioSource::lateUpdate() {
    if (isComing_) {
        if (!clip || clip->isReady()) play();
    } else if (!isPlaying()) {
        voice_ = 0;
    } else if (isUnheard_ && Sound::isHeard()) {
        // The outline may lack samples, so the voice is replaced by one with the full wave at the
        // same place.
        setSamplePosition(samplePosition());  // with its samples from here on
    } else {
        Sound::mixer().change(voice_, sound());
    }
}

void AudioSource::disabled() { stop(); }

Mixer::Sound AudioSource::sound() const {
    const float gain = clamp01(volume) * (group ? group->gain() : 1);
    Mixer::Sound sound{gain, gain, pitch, loop};
    const AudioListener* ears = positional ? AudioListener::current() : nullptr;
    if (!ears) return sound;
    const Vector3 way = object().position() - ears->object().position();
    const float far = way.length(), near = std::max(fullWithin, 0.001f);
    // With `fullWithin` 5, a source 10 away to the right gets `faded` 0.5 and `side` 1: left 0,
    // right 0.5. At 2.5 away `side` is only 0.5, so the sound moves smoothly through the ears.
    const float faded = far > near ? near / far : 1, side = dot(way, ears->object().right()) / std::max(far, near);
    sound.left *= faded * std::min(1 - side, 1.0f);
    sound.right *= faded * std::min(1 + side, 1.0f);
    return sound;
}

}  // namespace engine
