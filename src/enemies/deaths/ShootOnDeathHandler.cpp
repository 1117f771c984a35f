/*
 * Fires every gun once under the dying enemy's ID, then runs the default death.
 */
#include "enemies/deaths/ShootOnDeathHandler.h"

#include "enemies/EnemyController.h"
#include "foundation/AnimationHelper.h"
#include "player/guns/AutoGun.h"

namespace game {

COMPONENT(ShootOnDeathHandler) {
    BASE(EnemyDeathHandler);
    FIELD(guns);
}

void ShootOnDeathHandler::handleDeath(EnemyController& enemy, std::function<void()> completion) {
    for (const Ref<AutoGun>& gun : guns) {
        gun->enemyID = enemy.enemyID;
        gun->shootOnce();
    }
    enemy.defaultDeath();
    // The completion waits 2 seconds, so the enemy is not released right after its last shots.
    AnimationHelper::playAfterDelay(this, 2, std::move(completion));
}

}  // namespace game
