/*
 * Lets the enemy die in the default way, spawns a coin where this object stands, and completes
 * within the same call.
 */
#include "enemies/deaths/CoinDropDeathHandler.h"

#include "enemies/EnemyController.h"
#include "player/pickups/PowerupController.h"

namespace game {

COMPONENT(CoinDropDeathHandler) { BASE(EnemyDeathHandler); }

void CoinDropDeathHandler::handleDeath(EnemyController& enemy, std::function<void()> completion) {
    enemy.defaultDeath();
    // Without a PowerupController the death still completes.
    if (const Ref<PowerupController> pickups = findComponent<PowerupController>())
        pickups->spawnCoinAtPosition(object().position());
    completion();
}

}  // namespace game
