#include "progression/offers/OfferPanel.h"

#include "progression/offers/OfferController.h"

namespace game {

COMPONENT(OfferPanel) { FIELD(panelsToShow); }

void OfferPanel::bootstrap() {
    if (const Ref<OfferController> offers = OfferController::instance()) offers->registerOffer(*this);
}

}  // namespace game
