/*
 * Puts the free gift forward through insist() when it is available; otherwise the loot bag and a
 * random draw must both agree before it asks for a place with canShow, the weakest wish.
 */
#include "progression/offers/FreeGiftOffer.h"

#include "config/LootDropTableController.h"
#include "engine/core/Random.h"
#include "foundation/extensions/MathfExtensions.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(FreeGiftOffer) { BASE(OfferPanel); }

OfferPanelShowState FreeGiftOffer::decide() {
    if (EconomyController::freeGiftAvailable()) return insist();
    const bool tellsTime = MathfExtensions::parseBool(
        LootDropTableController::instance().dropLootFromBag("gameover_offers_show_free_gift_time"));
    return tellsTime && Random::value() > 0.5f ? canShow : doNotShow;
}

}  // namespace game
