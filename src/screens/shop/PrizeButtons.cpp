/*
 * Shows the free play when the clock is ready and a video can be offered, then either its button
 * or a countdown to the next one.
 */
#include "screens/shop/PrizeButtons.h"

#include "services/GameOnlineParameter.h"
#include "services/adverts/AdNetworkController.h"
#include "services/analytics/ZoomlyWelkinAnalyticsController.h"
#include "store/CloudTime.h"
#include "store/StartTime.h"
#include "ui/motion/Countdown.h"

namespace game {

COMPONENT(PrizeButtons) {
    FIELD(freePrize);
    FIELD(randomPrize);
    FIELD(noDuplicatePrize);
    FIELD(buttonFreePrize);
    FIELD(txtCountDown);
}

// With no readable last time the answer is -1, which Refresh takes as due. A play at 10:00 and a
// wait of 24 hours leave 3600 seconds at 09:00 the next day.
std::chrono::seconds PrizeButtons::timeLeft() {
    const auto last = parseLocalTime(startTimeForKey("pamba_last_free_prize", kPreferences));
    if (!last) return std::chrono::seconds(-1);
    const std::chrono::hours wait(GameOnlineParameter::GetInt(GameOnlineParameter::FREE_PRIZE_COUNTDOWN_HOUR, 24));
    return *last + wait - CloudTime::LocalNow();
}

void PrizeButtons::Refresh() {
    // Ends an earlier countdown before any return, so that two never write to one label.
    stopAll();
    const bool isOffered = CloudTime::IsReady() && AdNetworkController::instance().canOfferVideo(
                                                       GameAdPlacement::PURCHASE_MYSTERY_WAS_BOX_PRESSED_FREE);
    freePrize->setActive(isOffered);
    if (!isOffered) return;
    const std::chrono::seconds left = timeLeft();
    // Exactly 0 seconds left still counts as waiting.
    const bool isDue = left.count() < 0;
    buttonFreePrize->setActive(isDue);
    if (isDue) ZoomlyWelkinAnalyticsController::logTutorialPamba("PAMBA_FREE_PRIZE_SHOW");
    if (!txtCountDown) return;
    txtCountDown->object().setActive(!isDue);
    if (!isDue) run(countDown(txtCountDown, left));
}

}  // namespace game
