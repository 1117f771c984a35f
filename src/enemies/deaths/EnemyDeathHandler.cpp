/*
 * Gives the plain fallback: the enemy's default death, with the completion called straight after
 * it.
 */
#include "enemies/deaths/EnemyDeathHandler.h"

#include "enemies/EnemyController.h"

namespace game {

COMPONENT(EnemyDeathHandler) {}

void EnemyDeathHandler::handleDeath(EnemyController& enemy, std::function<void()> completion) {
    enemy.defaultDeath();
    completion();
}

}  // namespace game
