/*
 * Chooses between two objects when the component is enabled, by comparing the player's stored
 * string with kNoBoost. A choice made while it stays enabled shows only at the next enabling.
 */
#include "screens/hangar/StackedButtons.h"

#include "progression/pilots/VendingItemController.h"
#include "store/EconomyController.h"
#include "store/KnownItems.h"

namespace game {

COMPONENT(StackedButtons) {
    FIELD(slotItemController);
    FIELD(slot);
    FIELD(current);
}

void StackedButtons::enabled() {
    if (!slotItemController) return;
    const bool hasNone = EconomyController::playerStringForKey(slotItemController->stateKey) == kNoBoost;
    if (slot) slot->setActive(hasNone);
    if (current) current->setActive(!hasNone);
}

}  // namespace game
