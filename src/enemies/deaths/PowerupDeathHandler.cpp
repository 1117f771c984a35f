/*
 * Keeps the whole death sequence of its base class and replaces only the spawning step.
 */
#include "enemies/deaths/PowerupDeathHandler.h"

#include "player/pickups/PowerupController.h"

namespace game {

COMPONENT(PowerupDeathHandler) {
    BASE(CollectableDeathHandler);
    FIELD(tier);
}

void PowerupDeathHandler::leaveCargo(PowerupController& pickups, const Vector3& position) {
    pickups.spawnPowerupAtPosition(position);
}

}  // namespace game
