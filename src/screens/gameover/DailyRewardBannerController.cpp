/*
 * Switches between a button with its prize text and the waiting time, depending on whether the
 * daily reward is available. The same update runs when the panel comes in and when the application
 * resumes.
 */
#include "screens/gameover/DailyRewardBannerController.h"

#include <cmath>

#include "store/EconomyController.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(DailyRewardBannerController) {
    FIELD(collectButton);
    FIELD(dailyPrizeLabel);
    FIELD(timeToDailyPrizeLabel);
    FIELD_NAMING(templateKey, "text");
    FIELD_NAMING(winPrizeKey, "text");
    MESSAGE(panelWillMoveIn);
    MESSAGE(applicationPaused);
}

void DailyRewardBannerController::applicationPaused(bool paused) {
    // Hours may have passed while the application was paused, so the state is worked out anew on
    // return.
    if (!paused) updateButton();
}

void DailyRewardBannerController::updateButton() {
    const bool isThere = EconomyController::dailyRewardAvailable();
    collectButton->setActive(isThere);
    dailyPrizeLabel->object().setActive(isThere);
    timeToDailyPrizeLabel->object().setActive(!isThere);
    dailyPrizeLabel->text = LocalizationController::stringForKey(winPrizeKey);
    // Rounds to the nearest whole hour: 2.4 becomes 2 and 2.6 becomes 3. Less than half an hour is
    // shown as 0.
    const int hours = int(std::nearbyint(EconomyController::hoursToNextDailyReward()));
    timeToDailyPrizeLabel->text = LocalizationController::stringForKey(templateKey, hours);
}

}  // namespace game
