/*
 * Keeps one saved counter for each enemy on the list and, after each kill that counts, checks
 * whether all of them have reached their numbers.
 */
#include "progression/secrets/KillAllEnemiesUnlocker.h"

#include <algorithm>

#include "enemies/EnemyController.h"
#include "foundation/debug/ZDebug.h"
#include "store/EconomyController.h"

namespace game {

RECORD(EnemiesToKill) {
    FIELD_NAMING(enemyId, "enemy");
    FIELD(killsRequired);
}

COMPONENT(KillAllEnemiesUnlocker) {
    BASE(SimpleCharacterUnlocker);
    FIELD(enemiesToKill);
}

void KillAllEnemiesUnlocker::activateUnlocker() {
    ZDebug::Log("Activating Unlock for ", unlockCharacterID);
    listenFor("EnemyDidDieNotification", &KillAllEnemiesUnlocker::enemyWasDowned);
}

// Both ids are in the key, so two unlockers after the same enemy count separately.
std::string KillAllEnemiesUnlocker::counterKey(const std::string& enemyID) const {
    return unlockCharacterID + "_enemy_" + enemyID + "_killcounter";
}

void KillAllEnemiesUnlocker::enemyWasDowned(const Value& payload) {
    const Ref<EnemyController> enemy = payload.as<EnemyController>();
    // Ids must match exactly, upper and lower case included.
    if (!enemy || !std::ranges::count(enemiesToKill, enemy->enemyID, &EnemiesToKill::enemyId)) return;
    EconomyController::incrementPlayerIntForKey(counterKey(enemy->enemyID), 1);
    // One counter that is short ends the check: with 3 of one and 2 of another required, saved
    // counts of 5 and 1 are not enough, as extra kills do not carry over.
    for (const EnemiesToKill& each : enemiesToKill)
        if (EconomyController::playerIntForKey(counterKey(each.enemyId)) < each.killsRequired) return;
    unlockMyCharacter();
    ZDebug::LogWarning("we've unlocked kill all");
}

}  // namespace game
