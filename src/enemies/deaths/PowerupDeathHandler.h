/*
 * Declares a carrier death that differs from its base in what leaveCargo spawns.
 */
#pragma once
#include "enemies/deaths/CollectableDeathHandler.h"

namespace game {

class PowerupController;

/// Leaves a powerup.
class PowerupDeathHandler : public CollectableDeathHandler {
public:
    int tier = 0;

protected:
    void leaveCargo(PowerupController& pickups, const Vector3& position) override;
};

}  // namespace game
