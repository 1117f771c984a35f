#include "screens/shop/PrizeButtons.h"

#include "engine/data/Preferences.h"
#include "services/GameOnlineParameter.h"
#include "services/adverts/AdNetworkController.h"
#include "services/analytics/ZoomlyWelkinAnalyticsController.h"
#include "store/CloudTime.h"
#include "ui/motion/Countdown.h"

namespace game {

COMPONENT(PrizeButtons) {
    FIELD(freePrize);
    FIELD(randomPrize);
    FIELD(noDuplicatePrize);
    FIELD(buttonFreePrize);
    FIELD(txtCountDown);
}

std::chrono::seconds PrizeButtons::timeLeft() {
    constexpr const char* kLastTimeKey = "pamba_last_free_prize";
    auto last = parseLocalTime(preferences().getText(kLastTimeKey));
    if (!last) return std::chrono::seconds(-1);
    if (const LocalTime now = CloudTime::LocalNow(); *last > now) {  // the clock was ahead
        last = now;
        preferences().setText(kLastTimeKey, timeText(now));
    }
    const std::chrono::hours wait(GameOnlineParameter::GetInt(GameOnlineParameter::FREE_PRIZE_COUNTDOWN_HOUR, 24));
    return *last + wait - CloudTime::LocalNow();
}

void PrizeButtons::Refresh() {
    stopAll();
    const bool isOffered = CloudTime::IsReady() && AdNetworkController::instance().canOfferVideo(
                                                       GameAdPlacement::PURCHASE_MYSTERY_WAS_BOX_PRESSED_FREE);
    freePrize->setActive(isOffered);
    if (!isOffered) return;
    const std::chrono::seconds left = timeLeft();
    const bool isDue = left.count() < 0;
    buttonFreePrize->setActive(isDue);
    if (isDue) ZoomlyWelkinAnalyticsController::logTutorialPamba("PAMBA_FREE_PRIZE_SHOW");
    if (!txtCountDown) return;
    txtCountDown->object().setActive(!isDue);
    if (!isDue) run(countDown(txtCountDown, left));
}

}  // namespace game
