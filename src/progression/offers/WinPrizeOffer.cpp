#include "progression/offers/WinPrizeOffer.h"

#include <algorithm>

#include "config/EnvironmentController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(WinPrizeOffer) { BASE(OfferPanel); }

bool WinPrizeOffer::isPossible() const {
    return !SpecialCharacterController::instance()->unlockedAllPrizeMachineCharacters();
}

OfferPanelShowState WinPrizeOffer::decide() {
    if (!isPossible()) return doNotShow;
    const int coins =
        std::max(EconomyController::playerWallet(), EconomyController::instance()->soonToBeGiftWalletAmount);
    // The machine sells at its price; to be urged there takes a coin more.
    return coins > EnvironmentController::intForKey("mystery box cost") ? insist() : canShow;
}

}  // namespace game
