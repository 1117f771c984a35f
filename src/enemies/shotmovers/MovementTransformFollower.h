#pragma once
#include "enemies/movers/Movement.h"

namespace game {

/// Flies after something.
class MovementTransformFollower : public Movement {
public:
    Ref<SceneObject> followTransform;
    Vector3 followOffset;
    float followSpeed = 0.5f;  // seconds to get there; 0 is at once

    void updateWhileAlive() override;
};

}  // namespace game
