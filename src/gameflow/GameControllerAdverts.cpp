// What videos and safes bring.
#include "config/EnvironmentController.h"
#include "engine/services/Adverts.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "gameflow/daily/DailyMissionController.h"
#include "gameflow/daily/ObjectiveController.h"
#include "progression/pilots/VerticalProgressionController.h"
#include "progression/rewards/FreeGiftDisplay.h"
#include "services/adverts/AdNetworkController.h"
#include "services/analytics/SegmentController.h"
#include "services/analytics/ZoomlyWelkinAnalyticsController.h"
#include "store/EconomyController.h"
#include "ui/language/LocalizationController.h"
#include "ui/menus/MenuController.h"

namespace game {

// The other video methods of this file end here, each with its own placement and its own `over`.
// The video outlasts this call, so what follows from it belongs in `over` and not after the call.
void GameController::showVideoAd(std::function<void(bool)> over, const std::string& placement) {
    ZDebug::Log("trying to show ad...");
    AdNetworkController::instance().showVideoInTheDark(placement, std::move(over));
}

void GameController::startAdTimer(float moreSeconds) {
    // Only one countdown may run: one left from an earlier video would make the network give up on
    // the new one.
    stopAdTimer();
    const float limit = EnvironmentController::floatForKey("adTimeOutSeconds");
    // A setting of zero or less switches the limit off altogether, whatever `moreSeconds` says.
    // With a setting of 10 and 5 more, the video is given up after 15 seconds.
    if (limit > 0) adTimer_ = run(timeOutTheAd(limit + moreSeconds));
}

// Stopping `adTimer_` during the wait ends the routine before it reaches giveUp(), so a video that
// has answered must call stopAdTimer().
Routine GameController::timeOutTheAd(float limit) {
    co_await seconds(limit);
    AdNetworkController::instance().giveUp();
}

// --- Coins for a video

void GameController::showVideoAd(const std::string& placement) {
    // Read later by takeVideoReward(), which then takes the amount from the advert network and not
    // from the settings.
    useRemoteSettingsRewardAmount = true;
    showVideoAd([self = Ref(*this)](bool rewarded) { self->videoAdDidComplete(rewarded); }, placement);
    ZoomlyWelkinAnalyticsController::logEventPamba("PAMBA_VIDEO_GAMEOVER_GET_COIN_SHOW ");
}

// Pays first, so that the wallet figures are set before the offers open. The offers come back
// without a reward too.
void GameController::videoAdDidComplete(bool rewarded) {
    if (rewarded) payForVideo();
    menuController->showOffersFromEarnCoins();
}

void GameController::showVideoAdForPrize() {
    useRemoteSettingsRewardAmount = true;
    showVideoAd([self = Ref(*this)](bool rewarded) { self->videoAdForPrizeDidComplete(rewarded); },
                GameAdPlacement::SHOW_VIDEO_AD_FOR_PRIZE);
    ZoomlyWelkinAnalyticsController::logEventPamba("PAMBA_VIDEO_PRIZE_NOT_ENOUGH_COIN_SHOW ");
}

void GameController::videoAdForPrizeDidComplete(bool rewarded) {
    if (rewarded) payForVideo();
    menuController->showOffers();
    // ShowEarnedCoinsNotification goes out once in either case: payForVideo() posts it after a
    // reward, and this line does so without one.
    if (!rewarded) post("ShowEarnedCoinsNotification");
}

void GameController::payForVideo() {
    const int amount = takeVideoReward();
    // With nothing to pay, neither the segment nor the count of adverts is touched, and the
    // notification goes out without a text.
    if (amount <= 0) return post("ShowEarnedCoinsNotification");
    SegmentController::setPlayerInSegment(PlayerSegment::earnCoinsAdWatcher);
    SegmentController::watchedEarnCoinsAd();
    ZDebug::Log("ECONOMY_02:ADS:EARN_COINS ", EconomyController::playerWallet());
    EconomyController::incrementAdsPerSession();
    EconomyController::promiseCoins(amount);
    freeGiftDisplay->show(false);
    freeGiftDisplay->onlyExplodeCoinsForAdReward(amount);
    announceCoins(amount);
}

// Shared by videos and safes. The wallet is read here and `amount` added to it, so the coins must
// not yet be in playerWallet(): 500 there and 100 earned give 600.
void GameController::announceCoins(int amount) {
    EconomyController::instance()->soonToBeGiftWalletAmount = EconomyController::playerWallet() + amount;
    post("ShowEarnedCoinsNotification", LocalizationController::stringForKey("EARNED_CURRENCY", amount));
}

int GameController::takeVideoReward() {
    // Reads the flag and clears it in one step, so the next reward comes from the settings unless
    // a video method has raised the flag again.
    int amount = std::exchange(useRemoteSettingsRewardAmount, false)
                     ? AdNetworkController::instance().videoRewardAmount()
                     : EnvironmentController::intForKey("engine ads earned credits");
    ZDebug::Log("DID SHOW AD, AND IT WAS GOOD? ", amount);
    if (amount == 76) amount = 152;  // this one reward counts double
    const Ref<VerticalProgressionController> pilot = findComponent<VerticalProgressionController>();
    // Without a pilot controller, or with the ability not active, the amount stays as it is.
    if (!pilot || !pilot->isAbilityActive(AbilityType::MediaSavvy)) return amount;
    // The magnitude is a percentage on top, applied after the doubling above: 76 becomes 152, and
    // a magnitude of 100 makes that 304. The cast drops any fraction of a coin.
    return int((1 + pilot->stackedMagnitudeForActiveAbility(AbilityType::MediaSavvy) / 100) * float(amount));
}

// --- Tickets for a video

void GameController::doubleAwardWithAd(std::function<void(bool)> over) {
    // Chooses the placement and nothing more; this overload gives no tickets, so its caller must
    // see to the award in `over`.
    showVideoAd(std::move(over), GameAdPlacement::DOUBLE_AWARD_WITH_AD);
}

void GameController::doubleAwardWithAd() {
    useRemoteSettingsRewardAmount = true;
    doubleAwardWithAd([self = Ref(*this)](bool rewarded) { self->doubleAwardAdDidComplete(rewarded); });
    ZoomlyWelkinAnalyticsController::logEventPamba("PAMBA_VIDEO_DAILY_MISSION_DOUBLEREWARD ");
}

void GameController::doubleAwardAdDidComplete(bool rewarded) {
    // Without a reward the panel with the offer stays open and no tickets are given.
    if (!rewarded) return;
    // As many tickets as the win itself brings, which is what doubles the award.
    const int tickets = DailyMissionController::instance()->ticketsForAWin();
    EconomyController::incrementGoldenTickets(tickets, "dailyMissionWinDoubleWithAd", false);
    post("IncrementGoldenTicketAchievemnt", tickets);
    ObjectiveController::instance()->TicketExplosion(tickets, 1.2f);
    hidePanelWithName("DailyMissionsDoubleRewardAD");
    menuController->showPilotOfTheMission();
}

// --- The safe

void GameController::questGiftHasEarntCoins(int amount) {
    ZDebug::Log("QUEST GIFT HAS GIVEN ", amount, " COINS");
    // The coins are only announced here, not promised to the wallet as payForVideo() does.
    announceCoins(amount);
    menuController->later("showOffersFromQuestGift", 3);
}

void GameController::questGiftHasUnlockedBoost(const std::string& boostId) {
    ZDebug::Log("IF I WAS BETTER YOU'D HAVE A BOOST NOW");
    // Nothing is unlocked here; that is left to whoever observes the notification.
    post("BoostShouldUnlockNotification", boostId);
}

void GameController::clearAdCache() {
    adverts().clearCache();
    menuController->hideAdCacheConfirmation();
}

}  // namespace game
