#include "progression/offers/EarnCoinsOffer.h"

#include "gameflow/GameController.h"
#include "services/adverts/AdNetworkController.h"

namespace game {

COMPONENT(EarnCoinsOffer) { BASE(OfferPanel); }

void EarnCoinsOffer::reset() {
    using enum OfferPanelShowState;
    if (!AdNetworkController::instance().isVideoAvailable())
        currentState = doNotShow;
    else if (--offerShowCountdown > 0)
        currentState = wantsToShow;
    else
        currentState = GameController::instance()->isDemoBuild() ? doNotShow : needsToShow;
}

}  // namespace game
