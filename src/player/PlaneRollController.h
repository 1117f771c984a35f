#pragma once
#include "engine/core/Component.h"

namespace game {

/// Banks the plane when it flies sideways. What it does late in one frame shows in the next.
class PlaneRollController : public Component {
public:
    float maxRoll = 25, maxRollSpeed = 25;  // degrees, degrees a second

    void start() override;
    void update() override;
    void lateUpdate() override;
    float currentRoll() const { return angle_; }

protected:
    virtual void show(float angle);

    Vector3 restAngles_;

private:
    Vector3 lastPosition;
    float destinationRoll = 0, angle_ = 0;
};

/// Turns the pilot's head to where the plane flies.
class PlaneHeadRotator : public PlaneRollController {
protected:
    void show(float angle) override;
};

/// Turns the plane's nose outwards near the sides of the play area.
class PlaneYawController : public Component {
public:
    float maxYaw = 15;      // degrees
    float maxYawSpeed = 25;  // a share of the way, each second
    bool angleBased = false;  // by the angle at which the camera sees it
    float angleFactor = 1;

    void start() override;
    void update() override;

private:
    float targetYaw() const;

    Vector3 restAngles_;
    float yaw_ = 0;
};

}  // namespace game
