#include "progression/offers/TutorialOffers.h"

#include "progression/offers/OfferController.h"

namespace game {

COMPONENT(TutorialOffers) { BASE(OfferPanel); }

void TutorialOffers::bootstrap() {
    if (const Ref<OfferController> offers = OfferController::instance()) offers->tutorialOffers = *this;
}

}  // namespace game
