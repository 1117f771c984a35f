// The offer to go on after a death.
#include <cmath>

#include "config/EnvironmentController.h"
#include "devtools/debug/DebugStatusController.h"
#include "engine/interface/Button.h"
#include "engine/interface/Label.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "gameflow/daily/DailyMissionController.h"
#include "gameflow/daily/ObjectiveController.h"
#include "player/PlayerController.h"
#include "services/GameOnlineParameter.h"
#include "services/adverts/AdNetworkController.h"
#include "services/analytics/SegmentController.h"
#include "services/analytics/ZoomlyWelkinAnalyticsController.h"
#include "store/EconomyController.h"
#include "ui/input/PanelUINavigation.h"
#include "ui/language/LocalizationController.h"
#include "ui/menus/MenuController.h"
#include "ui/panels/PanelHelper.h"
#include "ui/panels/PanelMover.h"
#include "ui/panels/WorldUIParker.h"
#include "world/sound/SoundController.h"

namespace game {

/// The two forms of the offer differ in these.
struct MenuController::ContinueOffer {
    // Joined in front of the three shared names, so "DailyMission" gives
    // "DailyMissionContinueWithAdPressedNotification". observe() and stopObserving() must build
    // the same name, or a registration outlives its offer.
    std::string notifications;  // what the names of its notifications begin with
    // What hide() withdraws. The show functions put together their own lists, so a banner added
    // there does not land here by itself.
    std::vector<std::string> banners;
    const char* placement;
    const char* shownEvent;
    // These member pointers let observe() and watchAdvert() serve both forms of the offer without
    // asking which one they have.
    void (MenuController::*withAd)();
    void (MenuController::*withCoins)();
    void (MenuController::*decline)();
    // Gets the outcome of the video that withAd started; false leads to the same end as decline.
    void (MenuController::*adDidComplete)(bool rewarded);
};

// Both offers are static, so the callback in watchAdvert() can hold a reference to one of them for
// as long as the video runs.
const MenuController::ContinueOffer MenuController::normalOffer{
    "",
    {"ContinueBanner", "ContinueBannerNoTouch", "ContinueBannerAd", "ContinueBannerCoins", "ContinueBannerThermometer",
     "ContinueQuestProgressBanner"},
    GameAdPlacement::CONTINUE_WITH_AD,
    "PAMBA_VIDEO_REVIVE_SHOW ",
    &MenuController::continueWithAd,
    &MenuController::continueWithCoins,
    &MenuController::doNotContinuePressed,
    &MenuController::continueAdDidComplete,
};

const MenuController::ContinueOffer MenuController::dailyMissionOffer{
    "DailyMission",
    {"ContinueBanner", "ContinueBannerNoTouch", "ContinueBannerDailyMissionAd", "ContinueBannerDailyMissionsCoins",
     "DailyMissionContinueBannerThermometer", "ContinueQuestProgressBanner", "PurpleBackdropTransparent"},
    GameAdPlacement::DAILY_MISSIONS_CONTINUE,
    "PAMBA_VIDEO_DAILY_MISSION_REVIVE_SHOW ",
    &MenuController::continueWithAdDailyMission,
    &MenuController::continueWithCoinsDailyMission,
    &MenuController::doNotContinuePressedDailyMission,
    &MenuController::continueAdDailyMissionDidComplete,
};

// --- The offer

int MenuController::calculateContinueCoins() const {
    // The price grows with the score of the run. nearbyint follows the current rounding mode, by
    // default to the nearest whole number with halves going to the even one: at 0.5 coins per
    // point, 5 points give 2.5 and cost 2, while 7 points give 3.5 and cost 4.
    const float price =
        EnvironmentController::floatForKey("coins per point to continue") * float(EconomyController::playerScore());
    return int(std::nearbyint(price));
}

int MenuController::calculateDailyMissionContinueCoins() const {
    // The cast cuts off the fraction before the price is worked out, so 0.999 of a mission counts
    // as 99 percent and costs 297 at 3 coins per percent. Below one percent the price is 0.
    const int percent = int(ObjectiveController::instance()->completedFraction() * 100);
    return EnvironmentController::intForKey("coinsPerPercentageToContinue") * percent;
}

void MenuController::observe(const ContinueOffer& offer) {
    // Clears what an earlier showing may have left, so that showing an offer twice does not stack
    // its registrations. It follows that stopObserving() must put up with names that are not
    // registered.
    stopObserving(offer);
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, offer.notifications + "ContinueWithAdPressedNotification", offer.withAd);
    server.addObserver(*this, offer.notifications + "ContinueWithCoinsPressedNotification", offer.withCoins);
    server.addObserver(*this, offer.notifications + "DoNotContinuePressedNotification", offer.decline);
}

void MenuController::stopObserving(const ContinueOffer& offer) {
    for (const char* choice : {"ContinueWithAdPressedNotification", "ContinueWithCoinsPressedNotification",
                               "DoNotContinuePressedNotification"})
        NotificationServer::instance().removeObserver(&object(), offer.notifications + choice);
}

// In the tutorial the way on is free and no video or thermometer comes with it. Otherwise the
// banners depend on whether a video can be offered and on a setting.
void MenuController::showContinue(bool stillInTutorial) {
    if (worldUI) worldUI->park();
    observe(normalOffer);
    if (stillInTutorial) hidePanelWithName("GameTouchControlPanel");
    // Must come before the tutorial's own text, because showPrice() writes the usual wording into
    // the same label. A price of 0 also keeps the button usable with an empty wallet.
    showPrice(stillInTutorial ? 0 : calculateContinueCoins(), coinsToContinueLabel, coinsToContinueValue,
              coinsToContinueButton);
    if (stillInTutorial) {
        if (coinsToContinueLabel)
            coinsToContinueLabel->text = LocalizationController::stringForKey("CONTINUE_FOR_FREE");
        return showBanners({"ContinueBannerNoTouch", "ContinueBannerCoins"});
    }
    std::vector<std::string> banners{"ContinueBanner"};
    const bool canWatch = AdNetworkController::instance().canOfferVideo(GameAdPlacement::CONTINUE_WITH_AD);
    if (canWatch) banners.push_back("ContinueBannerAd");
    // Without a video, coins are the one way left to go on, so the setting counts only when a
    // video can be offered. No video: coins. Video and setting true: video alone. Video and
    // setting false: both, with the video first.
    if (!canWatch || !GameOnlineParameter::GetBool("continue_hide_coin_banner", true))
        banners.push_back("ContinueBannerCoins");
    banners.push_back("ContinueBannerThermometer");
    showBanners(banners);
}

void MenuController::showDailyMissionContinue() {
    if (worldUI) worldUI->park();
    observe(dailyMissionOffer);
    std::vector<std::string> banners{"DailyMissionProgressBanner", "DailyMissionsContinueBanner",
                                     "PurpleBackdropTransparent"};
    showPrice(calculateDailyMissionContinueCoins(), coinsToContinueDailyMissionsLabel,
              coinsToContinueDailyMissionsValue, coinsToContinueDailyMissionsButton);
    const bool canWatch = AdNetworkController::instance().canOfferVideo(GameAdPlacement::DAILY_MISSIONS_CONTINUE);
    // A mission offers one way to go on, the video if there is one and coins if not. The price is
    // set in either case.
    banners.push_back(canWatch ? "ContinueBannerDailyMissionAd" : "ContinueBannerDailyMissionsCoins");
    banners.push_back("DailyMissionContinueBannerThermometer");
    showBanners(banners);
}

void MenuController::showPrice(int price, const Ref<Label>& label, const Ref<Label>& value, const Ref<Button>& button) {
    // pay() takes this amount later, so the player pays what he was shown even if the score or the
    // settings would now give another price. Both offers share the field, and the one shown last
    // counts.
    offeredPrice_ = price;
    const std::string number = std::to_string(price);
    if (label) label->text = LocalizationController::stringForKey("CONTINUE_WITH_COINS", number);
    if (value) value->text = number;
    // Enabled when the wallet covers the price exactly or better. This is the state at the time of
    // showing, which is why pay() looks at the wallet again.
    if (button) button->interactable = EconomyController::playerWallet() >= price;
}

void MenuController::showBanners(const std::vector<std::string>& banners) {
    SetContinueBannerNavigation(banners, 0.2f);
    // The order of the list sets both time and place. Five banners come in after 0.1, 0.2, 0.3,
    // 0.4 and 0.5 seconds, in slots 1, 0, -1, -2 and -3.
    for (std::size_t i = 0; i < banners.size(); ++i) showPanelWithName(banners[i], 0.1f * float(i + 1), 1 - float(i));
}

void MenuController::SetContinueBannerNavigation(std::vector<std::string> banners, float delay) {
    // The list is moved into the callback because it is needed after this function has returned.
    // Navigation and panels are looked up when the delay is over, so they are the ones current at
    // that moment.
    AnimationHelper::playAfterDelay(this, delay, [banners = std::move(banners)] {
        ZDebug::Log("[MENUS] Setting continue banner navigation...");
        const Ref<PanelUINavigation> navigation = PanelUINavigation::current();
        if (!navigation)
            return ZDebug::Log("[MENUS] No current Panel UI Navigation found for continue banner navigation.");
        std::vector<Ref<Selectable>> buttons;
        for (const std::string& banner : banners) {  // all of them: a mission's buttons are on the last two of five
            const Ref<PanelMover> panel = GameController::instance()->interfacePanels->panelWithName(banner);
            // Takes one button from a banner. A banner without a button, or a name without a
            // panel, is left out, and the buttons found keep the order of the banners.
            const Ref<Button> button = panel ? panel->object().componentBelow<Button>(true) : nullptr;
            if (!button) continue;
            ZDebug::Log("[MENUS] Selectable found for continue banner '", banner, "': ", button->object().name);
            buttons.push_back(button);
        }
        // Also called when no button was found, so the navigation may be handed an empty list.
        navigation->setBannerButtons(buttons);
    });
}

void MenuController::hide(const ContinueOffer& offer) {
    // A quick choice comes before the last banner, whose clock would end the flight that has gone on.
    for (const std::string& banner : offer.banners)
        GameController::instance()->interfacePanels->withdrawPanelWithName(banner);
    // The counterpart of park() in the two show functions.
    if (worldUI) worldUI->show();
    stopObserving(offer);
}

void MenuController::hideContinue() { hide(normalOffer); }
void MenuController::hideDailyMissionContinue() { hide(dailyMissionOffer); }

// --- The player's choice

/// Takes the price that was offered. Gives false when the player no longer has as much.
bool MenuController::pay() {
    // Nothing has been counted or taken at this point, so a refusal leaves the player's accounts
    // as they were.
    if (EconomyController::playerWallet() < offeredPrice_) return false;
    EconomyController::incrementContinuesPurchasedPerSession();
    // With 150 coins and a price of 120, 30 are left. The free price of the tutorial takes
    // nothing, yet it has been counted as a purchased continue.
    EconomyController::incrementWallet(-offeredPrice_);
    return true;
}

void MenuController::continueWithCoins() {
    // When the price cannot be paid, the banners and their observers stay, and the player can
    // still choose another way.
    if (!pay()) return;
    hideContinue();
    if (DebugStatusController::isFed()) DebugStatusController::pushConsoleLine("[PLAYER] Continue with coins");
    GameController::instance()->startContinue();
    // Asked for here because the coin way has no countdown; after a video the countdown brings
    // this button.
    showPanelWithName("PauseButtonPanel", 1);
}

void MenuController::continueWithCoinsDailyMission() {
    if (!pay()) return;
    hideDailyMissionContinue();
    if (DebugStatusController::isFed()) DebugStatusController::pushConsoleLine("[PLAYER] Continue with coins");
    // False because no video has paused the game; continueAdDailyMissionDidComplete() passes true.
    continueDailyMission("coin", false);
    showPanelWithName("PauseButtonPanel", 1);
}

// Reached from the button and also from a video without a reward. In the second case hide() has
// already withdrawn the banners and removed the observers, so the steps here must bear being
// repeated.
void MenuController::doNotContinuePressed() {
    ZDebug::Log("DO NOT CONTINUE PRESSED");
    stopObserving(normalOffer);
    // Must stand before moveOutAllPanels(), or the backdrop would leave with the other panels.
    suppressPanelNextMoveOut("PurpleBackdropTransparent");
    moveOutAllPanels();
    GameController::instance()->startScoreMachine();
}

// Differs from doNotContinuePressed() in its end: the mission is reported as failed, and no score
// machine is started from here.
void MenuController::doNotContinuePressedDailyMission() {
    ZDebug::Log("DO NOT CONTINUE PRESSED");
    stopObserving(dailyMissionOffer);
    suppressPanelNextMoveOut("PurpleBackdropTransparent");
    moveOutAllPanels();
    GameController::instance()->playerDidFailDailyMission();
}

void MenuController::continueDailyMission(const std::string& paidWith, bool fromPause) {
    GameController::instance()->startContinueDailyMission(fromPause);
    // Without a current mission the flight still goes on, and just the event is left out. paidWith
    // is "coin" or "ad".
    if (const auto mission = DailyMissionController::instance()->currentDailyMission)
        ZoomlyWelkinAnalyticsController::logEventMissionContinueAccepted(mission->quest, mission->dateID(), paidWith);
}

// --- An advert for another try

void MenuController::continueWithAd() { watchAdvert(normalOffer); }
void MenuController::continueWithAdDailyMission() { watchAdvert(dailyMissionOffer); }

void MenuController::watchAdvert(const ContinueOffer& offer) {
    // The offer goes before the video is asked for, so neither its buttons nor its clock can act
    // while the video runs.
    hide(offer);
    ZDebug::Log("CONTINUE WITH AD!");
    AdNetworkController::instance().showVideoInTheDark(
        offer.placement, [self = Ref(*this), &offer](bool rewarded) { (*self.*offer.adDidComplete)(rewarded); });
    // Logged once the video has been asked for, whatever comes of it; the result arrives through
    // adDidComplete.
    ZoomlyWelkinAnalyticsController::logEventPamba(offer.shownEvent);
}

void MenuController::continueAdDidComplete(bool rewarded) {
    if (!rewarded) return doNotContinuePressed();
    SegmentController::setPlayerInSegment(PlayerSegment::continueAdWatcher);
    SegmentController::watchedContinueAd();
    // The counters are saved and the countdown is asked for before the game is told to go on from
    // its pause.
    countDownAfterAdvert();
    GameController::instance()->startContinueFromPause();
}

void MenuController::continueAdDailyMissionDidComplete(bool rewarded) {
    if (!rewarded) return doNotContinuePressedDailyMission();
    SegmentController::setPlayerInSegment(PlayerSegment::dailyMissionsContinueAdWatcher);
    SegmentController::watchedDailyMissionsContinueAd();
    countDownAfterAdvert();
    continueDailyMission("ad", true);
}

void MenuController::countDownAfterAdvert() {
    ZDebug::Log("continueAdDidComplete!");
    if (DebugStatusController::isFed()) DebugStatusController::pushConsoleLine("[PLAYER] Continue with Ad");
    EconomyController::incrementAdsPerSession();
    EconomyController::incrementContinuesWithAdsPerSession();
    // Writes the counters out before the flight resumes. pay() does no saving of its own.
    EconomyController::save();
    showPanelWithName("ThreeTwoOneCountdown");  // which brings the pause button and ends the pause
}

}  // namespace game
