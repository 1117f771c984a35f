/*
 * Puts the daily reward forward through insist() while it is available, and otherwise asks for a
 * place with canShow about half of the time.
 */
#include "progression/offers/DailyRewardOffer.h"

#include "engine/core/Random.h"
#include "foundation/debug/ZDebug.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(DailyRewardOffer) { BASE(OfferPanel); }

OfferPanelShowState DailyRewardOffer::decide() {
    const bool isThere = EconomyController::dailyRewardAvailable();
    ZDebug::Log("DAILY REWARD RESET!!");
    ZDebug::Log("DAILY REWARD AVAILABLE: ", trueOrFalse(isThere));
    if (isThere) return insist();
    return Random::value() > 0.5f ? canShow : doNotShow;
}

void DailyRewardOffer::offerButtonWasPressed() {
    InsistentOffer::offerButtonWasPressed();
    // The base only clears the show count; this makes panelShowState() report doNotShow until the
    // next reset().
    currentState = doNotShow;
}

}  // namespace game
