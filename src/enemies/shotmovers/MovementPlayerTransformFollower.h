#pragma once
#include "enemies/shotmovers/MovementTransformFollower.h"

namespace game {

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
