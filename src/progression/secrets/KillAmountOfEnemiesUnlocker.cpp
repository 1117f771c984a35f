/*
 * Counts each downed enemy towards one saved total, whatever its kind; killCounter is loaded from
 * it on activation and follows it from then on.
 */
#include "progression/secrets/KillAmountOfEnemiesUnlocker.h"

#include "store/EconomyController.h"

namespace game {

COMPONENT(KillAmountOfEnemiesUnlocker) {
    BASE(SimpleCharacterUnlocker);
    FIELD(numberOfKills);
}

void KillAmountOfEnemiesUnlocker::activateUnlocker() {
    killCounter = EconomyController::playerIntForKey(counterKey());
    listenFor("EnemyDidDieNotification", &KillAmountOfEnemiesUnlocker::enemyWasDowned);
}

void KillAmountOfEnemiesUnlocker::enemyWasDowned() {
    if (shouldStayActive()) killCounter = countTowards(counterKey(), numberOfKills);
}

}  // namespace game
