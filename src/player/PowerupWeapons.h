#pragma once
#include "player/Powerup.h"

namespace engine {
class ParticleSystem;
}

namespace game {

/// A better gun.
class PowerupWeapons : public Powerup {
public:
    Ref<SceneObject> geo;  // the model
    Ref<ParticleSystem> powerUpFlash;

    void reset() override;
    void applyPowerup(PlayerController& player) override;
    void applyPowerupToPlayer(PlayerController& player) override;
};

/// Something that is only collected: it raises a counter of the player's.
class PowerupCollectable : public PowerupWeapons {
public:
    std::string collectableKey;

    void applyPowerup(PlayerController& player) override;
};

/// Another wingman.
class PowerupWingman : public Powerup {
public:
    void reset() override;
    void applyPowerup(PlayerController& player) override;
};

}  // namespace game
