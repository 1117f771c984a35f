/*
 * Asks for a place with canShow when the countdown, the device, the settings and the sign-up flag
 * all allow it.
 */
#include "progression/offers/LatestThingOffer.h"

#include "config/EnvironmentController.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(LatestThingOffer) { BASE(OfferPanel); }

bool LatestThingOffer::isPossible() const {
    return !EnvironmentController::isPCversion() && !EnvironmentController::stringForKey("brivane_keep_url").empty();
}

OfferPanelShowState LatestThingOffer::decide() {
    // The decrement comes first, so impossible runs count too; from 5, the fifth run gets through.
    if (--offerShowCountdown > 0 || !isPossible()) return doNotShow;
    const bool hasSignedUp = EconomyController::playerFlagForKey("player_has_signed_up_brivane");
    return hasSignedUp ? doNotShow : canShow;
}

}  // namespace game
