#pragma once
#include "enemies/movers/Movement.h"

namespace game {

/// Flies in circles.
class MovementAlwaysBeTurning : public Movement {
public:
    float turnSpeed = 1;  // degrees a second

    void updateWhileAlive() override;
};

}  // namespace game
