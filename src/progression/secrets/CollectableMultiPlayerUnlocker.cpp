/*
 * Keeps no counter of its own: it compares the saved number of keepsakes with the goal on
 * activation, which covers those gathered earlier, and again after each collection.
 */
#include "progression/secrets/CollectableMultiPlayerUnlocker.h"

#include "store/EconomyController.h"

namespace game {

COMPONENT(CollectableMultiPlayerUnlocker) {
    BASE(SimpleCharacterUnlocker);
    FIELD(collectableKey);
    FIELD(itemCountNeeded);
}

void CollectableMultiPlayerUnlocker::activateUnlocker() {
    listenFor("CollectableWasCollectedNotification", &CollectableMultiPlayerUnlocker::checkCount);
    checkCount();
}

void CollectableMultiPlayerUnlocker::checkCount() {
    if (EconomyController::playerIntForKey(collectableKey) >= itemCountNeeded) unlockMyCharacter();
}

}  // namespace game
