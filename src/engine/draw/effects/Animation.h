#pragma once
#include "engine/draw/effects/AnimationClip.h"

namespace engine {

/// Plays recorded movements on its object and those below.
class Animation : public Component {
public:
    Ref<AnimationClip> clip;
    bool playsOnAwake = true;  // whenever its object becomes active
    float speed = 1;

    /// From the beginning. Without a clip nothing happens.
    void play();
    void play(const Ref<AnimationClip>& newClip);
    /// Everything stays as it stands.
    void stop() { isPlaying_ = false; }
    /// Until it is stopped, or a clip that does not loop has reached its last pose.
    bool isPlaying() const { return isPlaying_; }
    /// Shows the pose at so many seconds of the clip, and stands still.
    void showPose(float time);

    void enabled() override;
    void update() override;

private:
    void findTargets();
    void pose(float time);

    bool isPlaying_ = false;
    float time_ = 0;
    Ref<AnimationClip> targetsFor_;
    std::vector<Ref<SceneObject>> targets_;  // one for each track
};

}  // namespace engine
