/*
 * Declares a wingman pickup that changes only the reset and the effect of its base.
 */
#pragma once
#include "player/pickups/Powerup.h"

namespace engine {
class ParticleSystem;
}

namespace game {

/// Another wingman.
class PowerupWingman : public Powerup {
public:
    void reset() override;
    void applyPowerup(PlayerController& player) override;
};

}  // namespace game
