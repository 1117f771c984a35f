/*
 * Earns the pilot when the player dies by a wanted enemy, or less than a second after a wanted
 * enemy was downed. Each such downing leaves its time in zombieKillTime, which is judged only when
 * the player dies.
 */
#include "progression/secrets/LastEnemyKilledUnlocker.h"

#include <algorithm>

#include "enemies/EnemyController.h"
#include "engine/core/World.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "player/PlayerController.h"

namespace game {

COMPONENT(LastEnemyKilledUnlocker) {
    BASE(SimpleCharacterUnlocker);
    FIELD(tagsToCheck);
}

void LastEnemyKilledUnlocker::activateUnlocker() {
    ZDebug::Log("Activating Unlock for ", unlockCharacterID);
    listenFor("EnemyDidDieNotification", &LastEnemyKilledUnlocker::enemyWasDowned);
    listenFor("PlayerDidDieNotification", &LastEnemyKilledUnlocker::playerDidDie);
}

bool LastEnemyKilledUnlocker::isWanted(const std::string& enemyID) const {
    return std::ranges::any_of(tagsToCheck, [&](const std::string& tag) { return enemyHasTag(enemyID, tag); });
}

void LastEnemyKilledUnlocker::enemyWasDowned(const Value& payload) {
    const Ref<EnemyController> enemy = payload.as<EnemyController>();
    // A later wanted kill overwrites the time, so only the latest one matters.
    if (enemy && isWanted(enemy->enemyID)) zombieKillTime = float(Time::sinceSceneLoaded());
}

void LastEnemyKilledUnlocker::playerDidDie() {
    if (!shouldStayActive()) return;
    // Both times come from the scene clock: a kill at 41.5 and a death at 42.3 differ by 0.8,
    // which counts.
    const bool wentTogether = float(Time::sinceSceneLoaded()) - zombieKillTime < 1;
    if (wentTogether || isWanted(GameController::instance()->player->killedByEnemyID)) unlockMyCharacter();
}

}  // namespace game
