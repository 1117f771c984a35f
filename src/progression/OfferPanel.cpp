/*
 * Registers the offer components; bootstrap() hands an offer to the OfferController, if there is
 * one.
 */
#include "progression/OfferPanel.h"

#include "progression/OfferController.h"

namespace game {

COMPONENT(OfferPanel) { FIELD(panelsToShow); }
COMPONENT(WinPrizeOffer) { BASE(OfferPanel); }

void OfferPanel::bootstrap() {
    if (const Ref<OfferController> offers = OfferController::instance()) offers->registerOffer(*this);
}

}  // namespace game
