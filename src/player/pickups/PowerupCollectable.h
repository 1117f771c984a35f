#pragma once
#include "player/pickups/PowerupWeapons.h"

namespace game {

/// Something that is only collected: it raises a counter of the player's.
class PowerupCollectable : public PowerupWeapons {
public:
    std::string collectableKey;

    void applyPowerup(PlayerController& player) override;
};

}  // namespace game
