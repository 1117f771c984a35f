// After a run: the score, what is offered, and the way back.
#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "devtools/debug/DebugSettings.h"
#include "engine/core/Text.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "progression/offers/OfferController.h"
#include "progression/offers/OfferPanel.h"
#include "progression/prizes/PrizeController.h"
#include "progression/rewards/MysteryBoxController.h"
#include "screens/sidepanels/MerchAdPanel.h"
#include "services/adverts/AdNetworkController.h"
#include "services/analytics/ZoomlyWelkinAnalyticsController.h"
#include "services/sharing/SharePolariod.h"
#include "ui/menus/MenuController.h"
#include "ui/panels/PanelMover.h"
#include "ui/panels/WorldUIParker.h"

namespace game {

// --- Score

namespace {

/// From now on the panel shows how the flight has ended.
void showFinalScore(MenuController& menus, bool withMachine) {
    // The flag tells the listeners whether the prize machine's banner comes too: true from
    // showMysteryBoxBanner(), false from showGameOverWithOffers().
    post("FlightIsToldNotification", withMachine);
    for (const char* panel : {"ScorePanel", "BallModeHighScorePanel"})
        menus.showPanelWithName(panel, menus.globalScorePanelMenuTime);
}

}  // namespace

// Shared by the good and the high score. Flash, banner and skip button come after 0.1 seconds and
// the photo after 0.5, so the photo enters last.
void MenuController::showScoreBanner(const std::string& banner) {
    moveOutAllPanels();
    if (const Ref<PrizeController> machine = *PrizeController::coinMachine) machine->startConfettiCloud();
    showPanelWithName("CameraFlashPanel", 0.1f);
    showPanelWithName(banner, 0.1f);
    showPanelWithName("SkipDeathPhotoHighScore", 0.1f);
    showDeathPhoto(0.5f);
}

void MenuController::showDeathPhoto(float delay) {
    // The photo has two panels and the screen mode picks one. Code that hides the photo names
    // both, so it need not know which was shown.
    showPanelWithName(DebugSettings::fullWidescreenIsOn() ? "Fullscreen DeathPolaroidBanner" : "DeathPolaroidBanner",
                      delay);
}

// Ends in one of three ways: the kio mode with its own panels, the machine starting by itself, or
// the game over menu.
void MenuController::showMysteryBoxBanner(bool startMachine) {
    if (ConfigurationController::KioMode()) {
        ZDebug::Log("end game kio mode");
        showPanelWithName("GameOverMenu", globalGameOverMenuTime);
        showPanelWithName("DeathPolaroidBanner", 0.5f);
        const auto celebrate = [this](bool& due, const char* banner, const std::string& what) {
            // Reads the flag and clears it in one step, so a score is celebrated once even if this
            // screen comes back. Both flags may be set; then the good score's banner is asked for
            // before the high score's.
            if (!std::exchange(due, false)) return;
            ZDebug::Log("kio mode showing ", what);
            showPanelWithName("CameraFlashPanel", 0.1f);
            showPanelWithName(banner, 0.1f);
        };
        celebrate(kioModeShowGoodScore, "GoodScoreBanner", "good score");
        celebrate(kioModeShowHighScore, "HighScoreBanner", "high score");
        // Stays set until KioModeHidePolaroidShowMerch() has asked for the merch panels.
        shouldShowMerch = true;
        return;
    }
    showFinalScore(*this, true);
    showPanelWithName("MysteryBoxBanner", globalMysteryBoxBannerTime);
    showPanelWithName("CoinsPanel", 0.1f);
    showPanelWithName("TicketsPanel", 0.1f);
    // The search is made only when the machine should start. If none is found, the pointer is null
    // and the menu comes instead, so the player is not left without buttons.
    const Ref<MysteryBoxController> machine = startMachine ? findComponent<MysteryBoxController>() : nullptr;
    if (machine)
        machine->later("startMachine", 0.7);
    else
        showPanelWithName("GameOverMenu", globalGameOverMenuTime);
}

void MenuController::KioModeHidePolaroidShowMerch() {
    hidePanelWithName("DeathPolaroidBanner");
    hidePanelWithName("Fullscreen DeathPolaroidBanner");
    float delay = 0;
    // The delay grows before it is used: three panels come in after 0.333, 0.666 and 0.999
    // seconds.
    for (const MerchAdPanel* panel : object().componentsBelow<MerchAdPanel>(true))
        showPanelWithName(panel->object().name, delay += 0.333f);
    shouldShowMerch = false;
}

// --- The photo of the end

void MenuController::skipDeathPressed(bool runMachine) {
    // Has to precede moveOutAllPanels(), which would otherwise take the backdrop along.
    if (DebugSettings::fullWidescreenIsOn()) suppressPanelNextMoveOut("PurpleBackdropTransparent");
    moveOutAllPanels();
    // New levels mostly come with good scores: their ceremony must not wait for a poor flight.
    if (runMachine && GameController::instance()->showLevelUpIfDue()) return;
    // Offers come before the banner and only when the machine does not run. The kio mode goes
    // without them.
    if (!runMachine && !ConfigurationController::KioMode()) showOffers();  // the player has only looked at his photo
    showMysteryBoxBanner(runMachine);
}

void MenuController::showSharePolaroidPanel(float delay) {
    showPanelWithName("darkDrop", delay);
    showDeathPhoto(delay);
}

void MenuController::hideSharePolaroidPanel(bool fromHighScore) {
    for (const char* panel : {"DeathPolaroidBanner", "Fullscreen DeathPolaroidBanner", "darkDrop", "SkipDeathPhoto",
                              "SkipDeathPhotoHighScore"})
        hidePanelWithName(panel);
    // Where the photo was opened from decides what follows: after a high score the machine runs,
    // or a due level-up takes its place; otherwise the offers are shown.
    skipDeathPressed(fromHighScore);
}

void MenuController::shareThisPolaroid(Ref<SharePolariod> photo) {
    if (!photo) photo = object().componentBelow<SharePolariod>();
    if (!photo) return;  // the button to share it comes a moment earlier
    GameController::instance()->shareSuppliedPolaroid(*photo);
    ZoomlyWelkinAnalyticsController::logEventPamba("PAMBA_SHARE_HIGH_SCORE ");
}

void MenuController::shareButtonWasPressed() {
    moveOutAllPanels();
    showPanelWithName("DeathPolaroidBanner", 0.1f);
    showPanelWithName("SkipDeathPhoto", 0.2f);
    ZoomlyWelkinAnalyticsController::logEventPamba("PAMBA_SHARE_NORMAL");
}

// --- Offers

bool MenuController::showOffers() {
    if (worldUI) worldUI->park();
    const Ref<OfferController> offers = OfferController::instance();
    if (!offers) return false;
    // Clears the request while reading it, so offers are chosen once and coming back to this
    // screen shows the same ones until showNewOffers is set again.
    if (std::exchange(showNewOffers, false)) offers->calculateOffers();
    offers->showOffers(*this);
    return offers->hasOffersToShow();
}

void MenuController::showOfferPanel(const OfferPanel& offer, float interval, float slot) {
    float delay = 0;
    for (const Ref<PanelMover>& panel : offer.panelsToShow) {
        if (!panel) continue;
        ZDebug::Log("showOfferPanel: ", offer.object().name, "; slot: ", slot);
        // Panels of one offer share a slot and follow each other: with an interval of 0.1 they
        // come after 0.1, 0.2 and 0.3 seconds. An empty entry uses up no time.
        showPanelWithName(panel->object().name, delay += interval, slot);
    }
}

void MenuController::hideOfferPanel(const OfferPanel& offer) {
    for (const Ref<PanelMover>& panel : offer.panelsToShow)
        if (panel) hidePanelWithName(panel->object().name);
}

void MenuController::hideOffers() {
    if (const Ref<OfferController> offers = OfferController::instance()) offers->hideOffers(*this);
}

void MenuController::showGameOverWithOffers() {
    ZDebug::Log("showGameOverWithOffers has been called");
    // Kept for showOffersFromQuestGift(), which decides by it whether there is a reason to stay on
    // this screen.
    offersWereShown = showOffers();
    showFinalScore(*this, false);
    showPanelWithName("GameOverMenu", globalGameOverMenuTime);
}

void MenuController::showOffersFromEarnCoins() {
    ZDebug::Log("showOffersFromEarnCoins");
    showOffers();
    showMysteryBoxBanner(false);
}

void MenuController::showOffersFromMysteryMachine() {
    // Offers and menu wait in the callback until the advert step is over. self holds the
    // controller for that time.
    AdNetworkController::instance().showInterstitialAfterMysteryBoxBanner([self = Ref(*this)] {
        ZDebug::Log("showOffersFromMysteryMachine");
        self->showOffers();
        self->showPanelWithName("GameOverMenu", self->globalGameOverMenuTime);
    });
}

// Unlike showOffersFromEarnCoins(), this clears the screen first. The machine's banner comes
// without the machine starting, so the menu is shown with it.
void MenuController::showOffersFromFreeGift() {
    ZDebug::Log("showOffersFromFreeGift");
    moveOutAllPanels();
    showOffers();
    showMysteryBoxBanner(false);
}

void MenuController::showOffersFromQuestGift() {
    ZDebug::Log("showOffersFromQuestGift");
    moveOutAllPanels();
    showGameOverWithOffers();
    showPanelWithName("CoinsPanel", 0.1f);
    showPanelWithName("TicketsPanel", 0.1f);
    // The player stays here if there are offers, and outside the PC version even if there are
    // none. On PC without offers the game restarts after a quarter of a second.
    if (offersWereShown || !EnvironmentController::isPCversion())
        return showPanelWithName("PurpleBackdropTransparent", 0.1f);
    ZDebug::Log("No offers shown after returning from quest gift. Skipping to fitout");
    AnimationHelper::playAfterDelay(this, 0.25f, [this] { restartGame(); });
}

// --- Coins for a video

void MenuController::earnCoinsWasPressed() {
    moveOutAllPanels();
    // The check is made before the video is asked for, and left out when there is no offer
    // controller; the video is asked for either way.
    if (const Ref<OfferController> offers = OfferController::instance()) offers->checkForWinAPrize();
    GameController::instance()->showVideoAd(GameAdPlacement::EARN_COINS_WAS_PRESSED);
}

}  // namespace game
