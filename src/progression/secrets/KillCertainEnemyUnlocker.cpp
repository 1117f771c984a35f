/*
 * Counts kills of the listed enemies towards a single saved total. Notifications that carry no
 * enemy are passed over.
 */
#include "progression/secrets/KillCertainEnemyUnlocker.h"

#include <algorithm>

#include "enemies/EnemyController.h"
#include "engine/core/Text.h"

namespace game {

COMPONENT(KillCertainEnemyUnlocker) {
    BASE(SimpleCharacterUnlocker);
    FIELD(enemiesToKill);
    FIELD(killsRequired);
}

void KillCertainEnemyUnlocker::activateUnlocker() {
    listenFor("EnemyDidDieNotification", &KillCertainEnemyUnlocker::enemyWasDowned);
}

void KillCertainEnemyUnlocker::enemyWasDowned(const Value& payload) {
    const Ref<EnemyController> enemy = payload.as<EnemyController>();
    if (!shouldStayActive() || !enemy) return;
    const std::string id = lowered(enemy->enemyID);
    // Both sides are lowered, so "Bat" matches "bat". The listed kinds share the counter: six of
    // one and four of another make ten.
    if (std::ranges::any_of(enemiesToKill, [&](const std::string& each) { return lowered(each) == id; }))
        countTowards("UnlockKillCertainEnemyCounter_" + unlockCharacterID, killsRequired);
}

}  // namespace game
