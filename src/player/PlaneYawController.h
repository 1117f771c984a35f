#pragma once
#include "engine/core/Component.h"

namespace game {

/// Turns the plane's nose outwards near the sides of the play area.
class PlaneYawController : public Component {
public:
    float maxYaw = 15;        // degrees
    float maxYawSpeed = 25;   // a share of the way, each second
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
