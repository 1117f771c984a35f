/*
 * Counts events about enemies that carry enemyTag, in a counter kept in the save, and earns the
 * pilot at numberOfKills. Which notification is counted is a field, so the deed need not be a
 * kill.
 */
#include "progression/secrets/SpecialEventEnemyDeathUnlocker.h"

#include "enemies/EnemyController.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(SpecialEventEnemyDeathUnlocker) {
    BASE(SimpleCharacterUnlocker);
    FIELD(numberOfKills);
    FIELD_NAMING(enemyTag, "enemy tag");
    FIELD(notificationToListenFor);
}

void SpecialEventEnemyDeathUnlocker::activateUnlocker() {
    killCounter = EconomyController::playerIntForKey(counterKey());
    // The saved count may already suffice; then it unlocks without listening.
    if (killCounter >= numberOfKills) return unlockMyCharacter();
    listenFor(notificationToListenFor, &SpecialEventEnemyDeathUnlocker::enemyWasDowned);
}

void SpecialEventEnemyDeathUnlocker::enemyWasDowned(const Value& payload) {
    const Ref<EnemyController> enemy = payload.as<EnemyController>();
    if (shouldStayActive() && enemy && enemyHasTag(enemy->enemyID, enemyTag))
        killCounter = countTowards(counterKey(), numberOfKills);
}

}  // namespace game
