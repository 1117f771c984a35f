#pragma once
#include "engine/core/Component.h"
#include "world/sound/SoundEventType.h"

namespace engine {
class Body2D;
}

namespace game {

/// The ball. The physics bounce it; it squashes and spins at each hit of the paddle.
class BouncingBallMover : public Component {
public:
    float speed = 30;             // pixels a second, straight up, at the start
    float topSpeed = 1000;        // a finger can strike harder than any window is tall
    float speedAdjustment = 960;  // the height of the screen for which these and its body's gravity are written
    Ref<SceneObject> imageParent, imageTransform;
    float squishDuration = 0.3f;
    float maxSpin = 200;  // degrees a second
    Curve squishCurve = Curve::constant(1), rotationCurve = Curve::constant(1), motionCurve = Curve::constant(1);
    SoundEventType bouncingBallSound = SoundEventType::none;

    void created() override;
    void step() override;
    void update() override;
    void contactBegan2D(Collider2D& other) override;

    void restart();
    void stopGame();

private:
    void followScreenHeight();
    void setPaused(bool paused);
    void squish();

    Ref<Body2D> myRigidbody2D;
    Vector3 restartPos;
    float angularVelocity = 0;  // of the picture
    float scale_ = 1;           // of the screen
    double lastHit_ = -1;
};

}  // namespace game
