#pragma once
#include "engine/core/Component.h"
#include "engine/core/Curve.h"

namespace game {

/// Wanders: it flies ahead and turns along one of several curves.
class VJCustomMover : public Component {
public:
    std::vector<Curve> angleOverTime;  // degrees a second
    std::vector<Vector3> axis;
    float speed = -10;

    void start() override;
    void update() override;

private:
    int angleOverTimeToUse = 0;
    Vector3 axisToUse;
    float lerpValue = 0;
};

}  // namespace game
