#pragma once
#include "engine/core/Component.h"

namespace game {

/// Drives its children along x; one that leaves at one end comes in at the other.
class HopseyLaneController : public Component {
public:
    float laneSpeed = 1;
    float randomExtent = 0.1f;  // the lane is up to this much faster or slower
    float maxX = 10, minX = -10;

    void start() override;
    void update() override;

private:
    std::vector<Ref<SceneObject>> cars;
};

}  // namespace game
