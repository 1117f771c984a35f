#pragma once
#include "enemies/Movement.h"

namespace game {

/// Flies after something.
class MovementTransformFollower : public Movement {
public:
    Ref<SceneObject> followTransform;
    Vector3 followOffset;
    float followSpeed = 0.5f;  // seconds to get there; 0 is at once

    void updateWhileAlive() override;
};

/// Flies after the player for a while.
class MovementPlayerTransformFollower : public MovementTransformFollower {
public:
    float timeToLive = 0.25f;  // seconds

    void restart() override;
    void updateWhileAlive() override;

private:
    float currentTimeToLive = 0;
};

}  // namespace game
