/*
 * Lists the fields of a shop entry and tells whether all its items are unlocked.
 */
#include "store/ShopSKU.h"

#include <algorithm>

#include "engine/draw/Texture.h"
#include "store/EconomyController.h"

namespace game {

RECORD(ShopItem) {
    FIELD(itemID);
    FIELD(count);
}

ASSET(ShopSKU) {
    FIELD(icon);
    FIELD(buttonColor);
    FIELD(items);
    FIELD(consumable);
    FIELD(isCoinShopItem);
}

// Also true for an entry without items; their counts play no part.
bool ShopSKU::allItemsUnlocked() const {
    return std::all_of(items.begin(), items.end(),
                       [](const Item& item) { return EconomyController::itemIsUnlocked(item.itemID); });
}

}  // namespace game
