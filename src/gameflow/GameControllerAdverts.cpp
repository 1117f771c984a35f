// Coins for a video.
#include "config/EnvironmentController.h"
#include "engine/core/Text.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "progression/pilots/VerticalProgressionController.h"
#include "progression/rewards/FreeGiftDisplay.h"
#include "services/adverts/AdNetworkController.h"
#include "services/analytics/SegmentController.h"
#include "services/analytics/ZoomlyWelkinAnalyticsController.h"
#include "store/EconomyController.h"
#include "ui/language/LocalizationController.h"
#include "ui/menus/MenuController.h"

namespace game {

void GameController::showVideoAd(const std::string& placement) {
    ZDebug::Log("trying to show ad...");
    useRemoteSettingsRewardAmount = true;
    AdNetworkController::instance().showVideoInTheDark(
        placement, [self = Ref(*this)](bool rewarded) { self->videoAdDidComplete(rewarded); });
    ZoomlyWelkinAnalyticsController::logEventPamba("PAMBA_VIDEO_GAMEOVER_GET_COIN_SHOW ");
}

void GameController::videoAdDidComplete(bool rewarded) {
    NotificationServer& server = NotificationServer::instance();
    const int amount = rewarded ? takeVideoReward() : 0;
    if (amount > 0) {
        SegmentController::setPlayerInSegment(PlayerSegment::earnCoinsAdWatcher);
        SegmentController::watchedEarnCoinsAd();
        ZDebug::Log("ECONOMY_02:ADS:EARN_COINS " + std::to_string(EconomyController::playerWallet()));
        EconomyController::incrementAdsPerSession();
        EconomyController::instance()->soonToBeGiftWalletAmount = EconomyController::playerWallet() + amount;
        freeGiftDisplay->onlyExplodeCoinsForAdReward(amount);
        const std::string text = LocalizationController::stringForKey("EARNED_CURRENCY");
        server.postNotification("ShowEarnedCoinsNotification", replaced(text, "<1>", std::to_string(amount)));
    } else if (rewarded) {
        server.postNotification("ShowEarnedCoinsNotification");
    }
    menuController->showOffersFromEarnCoins();
}

int GameController::takeVideoReward() {
    int amount = std::exchange(useRemoteSettingsRewardAmount, false)
                     ? AdNetworkController::instance().videoRewardAmount()
                     : EnvironmentController::intForKey("engine ads earned credits");
    ZDebug::Log("DID SHOW AD, AND IT WAS GOOD? " + std::to_string(amount));
    if (amount == 76) amount = 152;  // this one reward counts double
    const Ref<VerticalProgressionController> pilot = findComponent<VerticalProgressionController>();
    if (!pilot || !pilot->isAbilityActive(AbilityType::MediaSavvy)) return amount;
    return int((1 + pilot->stackedMagnitudeForActiveAbility(AbilityType::MediaSavvy) / 100) * float(amount));
}

void GameController::clearAdCache() {
    adverts().clearCache();
    menuController->hideAdCacheConfirmation();
}

}  // namespace game
