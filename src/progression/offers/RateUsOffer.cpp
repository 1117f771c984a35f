/*
 * Asks for a rating once two countdowns have run out, the run was good and the play time exceeds
 * the set delay. A press stores a flag, and the next decide() that reads it has the offer removed.
 */
#include "progression/offers/RateUsOffer.h"

#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "progression/offers/OfferController.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(RateUsOffer) { BASE(OfferPanel); }

// The version is part of the key, so a rating given under one major version does not silence the
// offer under another.
std::string RateUsOffer::ratedKey() { return "player_has_rated" + ConfigurationController::majorVersion(); }

bool RateUsOffer::isPossible() const {
    return !EnvironmentController::stringForKey("ratingurl").empty() && !EnvironmentController::isPCversion() &&
           !GameController::instance()->isDemoBuild();
}

OfferPanelShowState RateUsOffer::decide() {
    // From 3, two runs are refused and the third passes. The second countdown stands still until
    // the first has run out.
    if (--resetCountdown > 0 || --offerShowCountdown > 0) return doNotShow;
    if (EconomyController::playerFlagForKey(ratedKey())) {
        OfferController::instance()->deregisterOffer(*this);
        return doNotShow;
    }
    // The setting is in minutes, the play time in seconds: 30 becomes 1800.
    const float delay = EnvironmentController::floatForKey("uiRateUsDelayMinutes") * 60;
    if (!GameController::instance()->gotGoodScore || EconomyController::totalPlaySeconds() <= delay) return doNotShow;
    ZDebug::Log("SHOWOFFERS : GameOverRateUs");
    return isPossible() ? needsToShow : doNotShow;
}

/// The menu notes only that he has rated, not which version.
void RateUsOffer::offerButtonWasPressed() { EconomyController::setPlayerFlagForKey(ratedKey(), true); }

}  // namespace game
