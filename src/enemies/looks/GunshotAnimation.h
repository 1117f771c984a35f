#pragma once
#include "engine/core/Component.h"

namespace game {

/// Moves with the shots of a gun.
class GunshotAnimation : public Component {
public:
    Ref<SceneObject> animatedObject;

    virtual void gunWillShoot(float seconds);
};

/// Squeezes its object before a shot and lets it pop out again.
class GunshotAnimationZBoing : public GunshotAnimation {
public:
    float zBoingMin = 0.9f, zBoingMax = 1.1f;
    float squeezeTime = 0.2f, popTime = 0.1f, resetTime = 0.1f;  // seconds

    /// An enemy that dies squeezed is in shape again in its next life.
    void disabled() override;
    void gunWillShoot(float seconds) override;
    void compress();
    void pop();
    void reset();

private:
    void setDepth(float from, float to, float part) {
        animatedObject->setLocalScale({1, 1, from + (to - from) * clamp01(part)});
    }
};

}  // namespace game
