#pragma once
#include "engine/core/Component.h"

namespace game {

/// Drifts away from the side on which the player flies.
class TerrainSideToSide : public Component {
public:
    Ref<SceneObject> playerTarget;
    float maxX = 2, minX = -2;
    float followSpeed = 0.1f;  // units a second

    void created() override { myDestination = object().position(); }
    void update() override;

private:
    Vector3 myDestination;
};

}  // namespace game
