/*
 * Passes the buttons, labels and banners of the boost screen to the `SlotItemController`, which
 * then works on these same widgets. `attachVendor` makes that link. `showSelection` is separate
 * and fills in the description of the selected boost, without going through the store.
 */
#include "screens/carousel/VendingButtonControllerItem.h"

#include "engine/core/World.h"
#include "engine/interface/Label.h"
#include "progression/pilots/SlotItemController.h"
#include "progression/rewards/NotEnoughCurrencyPanel.h"
#include "screens/carousel/CarouselItemSlot.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(VendingButtonControllerItem) {
    BASE(VendingButtonController);
    FIELD(disabledCoinButton);
    FIELD(disabledAdButton);
    FIELD(disabledPriceLabel);
    FIELD(ticketsPriceLabel);
    FIELD(rentLabel);
    FIELD(lockedNameLabel);
    FIELD(descriptionLabel);
    FIELD(coinsBanner);
    FIELD(ticketsBanner);
    FIELD(videoBanner);
    FIELD(currencyErrorPanel);
    HEARS_WHILE_HIDDEN();
}

// If no store is found, nothing is linked, not even what `attach` would do. A widget added to this
// class must also get a line here, or the store never receives it.
void VendingButtonControllerItem::attachVendor() {
    const Ref<SlotItemController> store = findComponent<SlotItemController>();
    if (!store) return;
    attach(*store);
    store->disabledCoinButton = disabledCoinButton;
    store->disabledAdButton = disabledAdButton;
    store->disabledPriceLabel = disabledPriceLabel;
    store->ticketsPriceLabel = ticketsPriceLabel;
    store->rentLabel = rentLabel;
    // The two sides name this label differently: `lockedNameLabel` here is `itemName_locked` at
    // the store.
    store->itemName_locked = lockedNameLabel;
    store->coinsBanner = coinsBanner;
    store->ticketsBanner = ticketsBanner;
    store->videoBanner = videoBanner;
    store->currencyErrorPanel = currencyErrorPanel;
}

void VendingButtonControllerItem::showSelection(CarouselItemSlot& slot) {
    writeLabel(descriptionLabel, LocalizationController::stringForKey(slot.secretInfoKey));
}

}  // namespace game
