/*
 * Decides whether the boost is offered after a run. Until the free-boost flag is set, only elapsed
 * time and the lack of an active boost count; after that the last score does. Once shown,
 * offerWasShown() empties panelsToShow, so isPossible() turns false and decide() refuses from then
 * on.
 */
#include "progression/offers/BoostOffer.h"

#include <algorithm>

#include "engine/core/World.h"
#include "progression/pilots/SlotItemController.h"
#include "progression/rewards/BoostBannerController.h"
#include "store/EconomyController.h"
#include "store/KnownItems.h"

namespace game {

COMPONENT(BoostOffer) {
    BASE(OfferPanel);
    FIELD(scoreUnder);
    FIELD(percentageHighscoreToScoreUnder);
}

bool BoostOffer::boostIsActive() {
    const Ref<SlotItemController> store = findComponent<SlotItemController>();
    // Without a SlotItemController the boost counts as active, so nothing is offered.
    return !store || std::ranges::any_of(store->allItemIDs(), [](const std::string& id) {
        return id != kNoBoost && EconomyController::itemIsUnlocked(id);
    });
}

OfferPanelShowState BoostOffer::decide() {
    if (!isPossible()) return doNotShow;  // an empty offer would push out all others
    if (!EconomyController::playerFlagForKey(BoostBannerController::kHadFreeBoost)) {
        if (!boostIsActive()) return EconomyController::checkIfTimeHasPassedSinceGameStart(600) ? mustShow : doNotShow;
        // A player who already has a boost forfeits the free one and is judged by score from the
        // next run on.
        EconomyController::setPlayerFlagForKey(BoostBannerController::kHadFreeBoost, true);
        return doNotShow;
    }
    const int score = EconomyController::playerLastScore();
    // With the defaults 100 and 0.15, a high score of 2000 puts the bar at about 300: 250 is bad,
    // 350 is not.
    const bool didBadly = score < scoreUnder ||
                          float(EconomyController::playerHighScore()) * percentageHighscoreToScoreUnder > float(score);
    return didBadly && !boostIsActive() ? wantsToShow : doNotShow;
}

void BoostOffer::offerWasShown() {
    currentState = doNotShow;
    panelsToShow.clear();
}

}  // namespace game
