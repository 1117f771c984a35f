#pragma once
#include "enemies/movers/Movement.h"

namespace game {

/// Pickups drift down the screen, and to the player while no finger is down.
class MovementPowerup : public Movement {
public:
    float startMovementDelay = 0.1f;   // seconds
    float vaccuumSpeedPercent = 0.8f;  // a fraction of the speed

    void restart() override;
    void updateWhileAlive() override;

private:
    float moveCountdown = 0;
};

}  // namespace game
