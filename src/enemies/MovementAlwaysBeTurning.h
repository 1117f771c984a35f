#pragma once
#include "enemies/Movement.h"

namespace game {

/// Flies in circles.
class MovementAlwaysBeTurning : public Movement {
public:
    float turnSpeed = 1;  // degrees a second

    void updateWhileAlive() override;
};

}  // namespace game
