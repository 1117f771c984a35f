/*
 * Offers coins for a video, with a wish that rises from wantsToShow to needsToShow when the
 * countdown has run out.
 */
#include "progression/offers/EarnCoinsOffer.h"

#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "services/adverts/AdNetworkController.h"

namespace game {

COMPONENT(EarnCoinsOffer) { BASE(OfferPanel); }

bool EarnCoinsOffer::isPossible() const { return AdNetworkController::instance().isVideoAvailable(); }

OfferPanelShowState EarnCoinsOffer::decide() {
    const bool hasVideo = AdNetworkController::instance().canOfferVideo(GameAdPlacement::EARN_COINS_WAS_PRESSED);
    ZDebug::Log("EARNCOINSOFFER : isVideoAvailable: ", (hasVideo ? "TRUE" : "FALSE"));
    if (!hasVideo) return doNotShow;
    // Counts only runs with a video: from 2, the next run leaves 1 and wantsToShow, the one after
    // leaves 0 and goes on.
    if (--offerShowCountdown > 0) return wantsToShow;
    return GameController::instance()->isDemoBuild() ? doNotShow : needsToShow;
}

}  // namespace game
