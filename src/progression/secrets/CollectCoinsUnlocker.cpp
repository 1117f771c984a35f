/*
 * Unlocks at once if the saved count already reaches the goal; otherwise it listens and adds each
 * pickup to that count.
 */
#include "progression/secrets/CollectCoinsUnlocker.h"

#include "store/EconomyController.h"

namespace game {

COMPONENT(CollectCoinsUnlocker) {
    BASE(SimpleCharacterUnlocker);
    FIELD(numberOfCoins);
}

void CollectCoinsUnlocker::activateUnlocker() {
    if (EconomyController::playerIntForKey(counterKey()) >= numberOfCoins) return unlockMyCharacter();
    listenFor("CoinWasPickedUpNotification", &CollectCoinsUnlocker::coinWasPickedUp);
}

void CollectCoinsUnlocker::coinWasPickedUp() {
    // Anything below -1 starts again from 0 before this coin is counted; -1 itself is left alone.
    if (EconomyController::playerIntForKey(counterKey()) < -1) EconomyController::setPlayerIntForKey(counterKey(), 0);
    countTowards(counterKey(), numberOfCoins);
}

}  // namespace game
