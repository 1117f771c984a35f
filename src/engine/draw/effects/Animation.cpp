/*
 * Moves scene objects along the curves of a clip. `play` rewinds and shows the first pose,
 * `update` carries the time on, and both leave the writing to `pose`. The objects are looked up by
 * path once for a clip and kept in the order of its tracks, so that one index serves both lists.
 */
#include "engine/draw/effects/Animation.h"

#include <cmath>

#include "engine/core/Log.h"

namespace engine {

COMPONENT(Animation) {
    FIELD(clip);
    FIELD(playsOnAwake);
    FIELD(speed);
    ANSWER(play, self.play());
    ANSWER(stop, self.stop());
}

void Animation::enabled() {
    if (playsOnAwake) play();
}

void Animation::play() {
    if (!clip) return;
    time_ = 0;
    isPlaying_ = true;
    pose(0);
}

void Animation::play(const Ref<AnimationClip>& newClip) {
    clip = newClip;
    play();
}

void Animation::showPose(float time) {
    stop();
    if (clip) pose(time);
}

void Animation::update() {
    if (!isPlaying_ || !clip) return;
    const float length = clip->length();
    time_ += Time::delta * speed;
    if (time_ >= length) {
        if (clip->loops && length > 0) {
            // Keeps what ran over the end, so the loop does not drift: with a length of 2, a time
            // of 2.3 goes on at 0.3.
            time_ = std::fmod(time_, length);
        } else {
            // Set to the very end, so the last pose is shown exactly even when the frame
            // overshoots it.
            time_ = length;
            isPlaying_ = false;
        }
    }
    pose(time_);
}

void Animation::findTargets() {
    targetsFor_ = clip;
    targets_.clear();
    for (const AnimationTrack& track : clip->tracks) {
        // A miss is stored too, else later targets would slip to the wrong tracks; `pose` passes
        // over it.
        targets_.push_back(object().find(track.path));
        if (!targets_.back())
            log::error(clip->name + ": there is nothing to move at \"" + track.path + "\" below " + object().path());
    }
}

void Animation::pose(float time) {
    if (targetsFor_ != clip) findTargets();
    for (std::size_t i = 0; i < targets_.size(); ++i) {
        if (!targets_[i]) continue;
        SceneObject& target = *targets_[i];
        const AnimationTrack& track = clip->tracks[i];
        const auto at = [&](Vector3 value) {
            if (!track.x.empty()) value.x = track.x(time);
            if (!track.y.empty()) value.y = track.y(time);
            if (!track.z.empty()) value.z = track.z(time);
            return value;
        };
        switch (track.value) {
            case AnimatedValue::position:
                target.setLocalPosition(at(target.localPosition()));
                break;
            case AnimatedValue::rotation:
                target.setLocalEulerAngles(at(target.localEulerAngles()));
                break;
            case AnimatedValue::scale:
                target.setLocalScale(at(target.localScale()));
                break;
        }
    }
}

}  // namespace engine
