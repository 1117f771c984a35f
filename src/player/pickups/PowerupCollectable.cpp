/*
 * Raises the stored counter under collectableKey by one when picked up, and shows and announces
 * it.
 */
#include "player/pickups/PowerupCollectable.h"

#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "player/PlayerController.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(PowerupCollectable) {
    BASE(PowerupWeapons);
    FIELD(collectableKey);
}

void PowerupCollectable::applyPowerup(PlayerController& player) {
    const int count = EconomyController::incrementPlayerIntForKey(collectableKey, 1);
    player.playCollectibleUpgradeParticles();
    // Posted after the counter has gone up, so an observer that reads it gets the new count.
    post("CollectableWasCollectedNotification");
    ZDebug::Log("ITEM COLLECTED! ", collectableKey, " count: ", count);
}

}  // namespace game
