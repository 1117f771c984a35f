#pragma once
#include "enemies/movers/MovementToStation.h"

namespace game {

/// Flies to a place of the screen and holds it, also when the camera moves.
class MovementFrustrum : public MovementToStation {
public:
    Vector2 viewportPosition{1, 1};
    float hoverSpeed = 1;

    void updateWhileAlive() override;

private:
    Vector3 hoverOffset;
};

}  // namespace game
