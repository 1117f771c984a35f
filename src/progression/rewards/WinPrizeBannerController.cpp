/*
 * Sets the banner's text and button whenever the panel moves in, from the player's coins, the
 * price of a game and whether any prize pilot is left to win.
 */
#include "progression/rewards/WinPrizeBannerController.h"

#include <algorithm>

#include "config/EnvironmentController.h"
#include "engine/interface/Button.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "services/analytics/ZoomlyWelkinAnalyticsController.h"
#include "store/EconomyController.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(WinPrizeBannerController) {
    FIELD(collectButton);
    FIELD(winPrizeLabel);
    FIELD_NAMING(templateKey, "text");
    FIELD_NAMING(winPrizeKey, "text");
    FIELD_NAMING(allPrizesCollectedKey, "text");
    MESSAGE(panelWillMoveIn);
}

void WinPrizeBannerController::panelWillMoveIn() {
    updateButton();
    ZoomlyWelkinAnalyticsController::logEventPamba("PAMBA_COIN_PRIZE_BANNER_SHOW");
}

void WinPrizeBannerController::updateButton() {
    // The larger of the two amounts counts, not their sum.
    const int coins =
        std::max(EconomyController::playerWallet(), EconomyController::instance()->soonToBeGiftWalletAmount);
    const int missing = EnvironmentController::intForKey("mystery box cost") - coins;
    const bool hasAll = SpecialCharacterController::instance()->unlockedAllPrizeMachineCharacters();
    // With a cost of 100 and 70 coins, 30 are missing: the text is templateKey and the button is
    // off. With 100 coins nothing is missing, so winPrizeKey shows and the button is on. Having
    // all the prizes overrides both.
    const std::string& key = hasAll ? allPrizesCollectedKey : missing > 0 ? templateKey : winPrizeKey;
    collectButton->component<Button>()->interactable = !hasAll && missing <= 0;
    winPrizeLabel->text = LocalizationController::stringForKey(key, missing);
}

}  // namespace game
