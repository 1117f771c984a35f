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

}  // namespace game
