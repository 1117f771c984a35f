/*
 * Declares a pickup that upgrades the player's weapon and handles the touch itself instead of
 * leaving it to the base.
 */
#pragma once
#include "player/pickups/Powerup.h"

namespace engine {
class ParticleSystem;
}

namespace game {

/// A better gun.
class PowerupWeapons : public Powerup {
public:
    Ref<SceneObject> geo;  // the model
    // May be unset, like geo; both are checked before use.
    Ref<ParticleSystem> powerUpFlash;

    void reset() override;
    void applyPowerup(PlayerController& player) override;
    void applyPowerupToPlayer(PlayerController& player) override;
};

}  // namespace game
