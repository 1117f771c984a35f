/*
 * Around one AudioSource this keeps what the source itself does not tell: whether sound is on,
 * whether a loop is waiting, and the volume without ducking. With sound off, playClip() still sets
 * up the source; a loop then waits for switchSound(true), while a sound that plays once is not
 * made up for. Ducking and fading both go through moveVolume(), where a new move replaces the old.
 */
#include "world/sound/AudioSourceController.h"

#include "engine/sound/AudioSource.h"
#include "foundation/AnimationHelper.h"

namespace game {

COMPONENT(AudioSourceController) {}

AudioSource& AudioSourceController::source() {
    if (!mySource) mySource = object().component<AudioSource>();
    return *mySource;
}

void AudioSourceController::playClip(const Ref<AudioClip>& clip, float volume, float pitch, bool loops,
                                     const Ref<MixerGroup>& group) {
    stopAll();  // the volume of what it played before may still be on its way
    AudioSource& source = this->source();
    source.stop();
    source.clip = clip;
    // Both volumes are set, so a clip started during a ducking begins at its own volume and a
    // later unDuck() leaves it there.
    source.volume = saveVolume = volume;
    source.pitch = pitch;
    source.loop = loops;
    source.group = group;
    loopWaits_ = loops && !soundIsOn_;
    if (soundIsOn_) source.play();
}

void AudioSourceController::stopSource() {
    loopWaits_ = false;
    source().stop();
}

void AudioSourceController::switchSound(bool on) {
    soundIsOn_ = on;
    if (on) {
        // The flag is cleared as it is read, so switching on twice does not start the loop twice.
        if (std::exchange(loopWaits_, false)) source().play();
    } else if (isPlaying()) {
        // A loop is paused so that it can go on, and the flag keeps the source taken meanwhile;
        // any other sound is ended for good.
        loopWaits_ = isLooping();
        loopWaits_ ? source().pause() : source().stop();
    }
}

bool AudioSourceController::isPlaying() { return source().isPlaying(); }

bool AudioSourceController::isLooping() { return source().loop; }

// The source keeps its group after a sound has ended, so the group alone does not show that it is
// taken.
bool AudioSourceController::isTakenBy(const Ref<MixerGroup>& group) { return source().group == group && isTaken(); }

float AudioSourceController::clipLength() { return source().clip ? source().clip->length() : 0; }

void AudioSourceController::setPitch(float pitch) { source().pitch = pitch; }

void AudioSourceController::duckToVolume(float volume) {
    // saveVolume is left alone: a sound at 0.8 ducked to 0.2 returns to 0.8.
    if (isTaken()) moveVolume(volume, 0.2f);
}

void AudioSourceController::unDuck() {
    if (isTaken()) moveVolume(saveVolume, 0.1f);
}

void AudioSourceController::fadeTo(float volume, float time) {
    // Without this a later unDuck() would bring back the volume from before the fade.
    saveVolume = volume;
    moveVolume(volume, time);
}

void AudioSourceController::moveVolume(float volume, float time) {
    stopAll();
    AnimationHelper::lerpMe(this, time, [this, from = source().volume, volume](float part) {
        source().volume = AnimationHelper::lerpNoClamp(from, volume, part);
    });
}

}  // namespace game
