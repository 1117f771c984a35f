/*
 * Earns the pilot after enough downed enemies that carry checkTag. The base class activates it and
 * removes its listener; countTowards raises the saved counter and unlocks, while killCounter only
 * mirrors that number.
 */
#include "progression/secrets/KillEnemyWithTagUnlocker.h"

#include "enemies/EnemyController.h"
#include "enemies/EnemyInfoController.h"
#include "foundation/debug/ZDebug.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(KillEnemyWithTagUnlocker) {
    BASE(SimpleCharacterUnlocker);
    FIELD_NAMING(checkTag, "enemy tag");
    FIELD(numberOfKills);
}

void KillEnemyWithTagUnlocker::activateUnlocker() {
    // Kills from earlier sessions still count, as the number comes from the save.
    killCounter = EconomyController::playerIntForKey(counterKey());
    listenFor("EnemyDidDieNotification", &KillEnemyWithTagUnlocker::enemyWasDowned);
}

void KillEnemyWithTagUnlocker::enemyWasDowned(const Value& payload) {
    const Ref<EnemyController> enemy = payload.as<EnemyController>();
    if (!shouldStayActive() || !enemy) return;
    // An enemy without metadata is logged and not counted.
    if (!EnemyInfoController::instance()->infoForEnemy(enemy->enemyID))
        ZDebug::Log("CANNOT FIND ENEMY META: ", enemy->object().name);
    else if (enemyHasTag(enemy->enemyID, checkTag))
        killCounter = countTowards(counterKey(), numberOfKills);
}

}  // namespace game
