/*
 * Sizes the canvas, hands requests for panels on to the panel helper or the game controller, and
 * decides what the player sees between a run and the hangar. bootstrap should run before the
 * hangar is shown, since it finds the world UI that runFitOut brings back. After a run restartGame
 * may put an advert or a prompt in the way; the back handlers of those prompts lead on to
 * showFitoutAfterRestart, which settles the pilot and then asks the game controller for the
 * hangar. An error in saving that comes at another time waits in a flag until runFitOut picks it
 * up.
 */
#include "ui/menus/MenuController.h"

#include <algorithm>

#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "devtools/debug/DebugOptions.h"
#include "engine/data/DataFolder.h"
#include "engine/data/Files.h"
#include "engine/draw/Screen.h"
#include "engine/interface/Button.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "engine/interface/Slider.h"
#include "engine/interface/WidgetRect.h"
#include "engine/net/Browser.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "gameflow/daily/DailyMissionController.h"
#include "progression/offers/TutorialOffers.h"
#include "progression/rewards/DailyRewardMysteryController.h"
#include "progression/rewards/GoldenTicketShop.h"
#include "screens/carousel/CharacterSelectionController.h"
#include "screens/hangar/DemoAnnouncementController.h"
#include "services/adverts/AdNetworkController.h"
#include "services/analytics/ZoomlyWelkinAnalyticsController.h"
#include "services/sharing/SharePolariod.h"
#include "store/EconomyController.h"
#include "store/KnownItems.h"
#include "store/StartTime.h"
#include "ui/display/ScreenSafe.h"
#include "ui/input/UINavFrame.h"
#include "ui/menus/OpenScreens.h"
#include "ui/panels/PanelHelper.h"
#include "ui/panels/PanelMover.h"
#include "ui/panels/WorldUIParker.h"
#include "world/sound/SoundController.h"

namespace game {

COMPONENT(MenuController) {
    FIELD(coinsToContinueLabel);
    FIELD(coinsToContinueButton);
    FIELD(coinsToContinueValue);
    FIELD(coinsToContinueDailyMissionsLabel);
    FIELD(coinsToContinueDailyMissionsButton);
    FIELD(coinsToContinueDailyMissionsValue);
    FIELD(freeGiftMoneyAmount);
    FIELD(freeTicketMoneyAmount);
    FIELD(giftActivateButton);
    FIELD(giftContinueButton);
    FIELD(soundIsOffButton);
    FIELD(soundIsOnButton);
    FIELD(soundIsOffLabel);
    FIELD(soundIsOnLabel);
    FIELD(shakeIsOffButton);
    FIELD(shakeIsOnButton);
    FIELD(shakeIsOffLabel);
    FIELD(shakeIsOnLabel);
    FIELD(goldModeBanner);
    FIELD(changeToDirectButton);
    FIELD(changeToRelativeButton);
    FIELD(directControlLabel);
    FIELD(relativeControlLabel);
    FIELD(difficultyEasyButton);
    FIELD(difficultyMediumButton);
    FIELD(difficultyHardButton);
    FIELD(difficultyExtremeButton);
    FIELD(explosionQualityHighButton);
    FIELD(explosionQualityMedButton);
    FIELD(explosionQualityLowButton);
    FIELD(explosionQualityOffButton);
    FIELD(sensitivitySlider);
    FIELD(errorText);
    FIELD(navFrame);
    FIELD(demoAnnounce);
    FIELD(flightCursor);
    FIELD(rentNotifier);
    FIELD(moreGamesButton);
    FIELD(moreGamesIcon);
    FIELD(moreGamesNoteBadge);
    FIELD(globalGameOverMenuTime);
    FIELD(globalBackButtonMenuTime);
    FIELD(globalScorePanelMenuTime);
    FIELD(globalCoinsPanelMenuTime);
    FIELD(globalMysteryBoxBannerTime);
    MESSAGE(bootstrap);

    // The message brings just a name, so the delay falls to its default.
    ANSWER(showPanelWithName, self.showPanelWithName(argument.toText()));
    MESSAGE(hidePanelWithName);
    MESSAGE(togglePanelWithName);
    MESSAGE(showScreenWithName);
    MESSAGE(restartGame);
    MESSAGE(showFitoutAfterRestart);
    MESSAGE(rateUsOnAppStoreWasPressed);
    MESSAGE(latestThingOfferWasPressed);
    MESSAGE(playOnSteamWasPressed);
    MESSAGE(playOnIOSWasPressed);
    MESSAGE(playOnGooglePlayWasPressed);
    MESSAGE(brivaneKeepButtonPressed);
    MESSAGE(shareWithFriendsPressed);
    MESSAGE(backFromLatestThingPanel);
    MESSAGE(backFromOtherPlatformPanel);
    MESSAGE(backFromVoteYesPopup);
    MESSAGE(backFromWhatsNew);

    // These go straight to the game controller, with no method of this class in between.
    ANSWER(restartTutorial, GameController::instance()->restartTutorial());
    ANSWER(hideTutorialInputIntro, GameController::instance()->hideTutorialInputIntro());

    MESSAGE(pauseGame);
    MESSAGE(unpauseGame);
    MESSAGE(endGameFromPause);

    MESSAGE(skipDeathPressed);
    MESSAGE(hideSharePolaroidPanel);
    ANSWER(shareThisPolaroid, self.shareThisPolaroid(argument.as<SharePolariod>()));
    MESSAGE(shareButtonWasPressed);
    MESSAGE(showOffersFromFreeGift);
    MESSAGE(showOffersFromQuestGift);
    MESSAGE(earnCoinsWasPressed);
    MESSAGE(gameOverEarnWasPressed);

    MESSAGE(showFreeGift);
    MESSAGE(claimFreeGift);
    MESSAGE(freeGiftWasActivated);
    MESSAGE(backFromFreeGift);
    MESSAGE(continueFromFreeGift);
    MESSAGE(continueFromBonusCoins);
    MESSAGE(backFromUnlockDisplay);
    MESSAGE(claimDailyReward);

    MESSAGE(showCoinMachineFromFitout);
    MESSAGE(showTicketMachineFromFitout);
    MESSAGE(winAPrizeButtonWasPressed);
    MESSAGE(winAPrizeButtonWasPressedFromDailyMissions);
    MESSAGE(purchaseMysteryWasBoxPressed);
    MESSAGE(purchaseMysteryWasBoxPressedUnique);
    MESSAGE(purchaseMysteryWasBoxPressedFree);
    MESSAGE(purchaseGoldMysteryWasBoxPressed);
    MESSAGE(purchaseGoldMysteryWasBoxPressedRandom);
    MESSAGE(backFromWinAPrize);
    MESSAGE(backToFitoutFromWinAPrize);
    MESSAGE(backFromPrizes);

    MESSAGE(fromDailyMissionCompleteScreen);
    MESSAGE(fromDailyMissionFailScreen);
    MESSAGE(showDailyMissions);
    ANSWER(replayCurrentMission, GameController::instance()->replayMission());
    MESSAGE(showDailyMissionsOfflinePopup);
    MESSAGE(hideDailyMissionsOfflinePopup);
    MESSAGE(backFromDailyMissions);
    MESSAGE(backFromDailyMissionsDetail);
    ANSWER(doubleAwardWithAd, GameController::instance()->doubleAwardWithAd());

    MESSAGE(showOptions);
    MESSAGE(showOptionsFromFitout);
    MESSAGE(backFromOptions);
    MESSAGE(backToFitoutFromOptions);
    MESSAGE(turnSoundOnWasPressed);
    MESSAGE(turnSoundOffWasPressed);
    MESSAGE(turnShakeOnWasPressed);
    MESSAGE(turnShakeOffWasPressed);
    MESSAGE(turnGoldModeOnWasPressed);
    MESSAGE(turnGoldModeOffWasPressed);
    MESSAGE(changeToDirectControlWasPressed);
    MESSAGE(changeToRelativeControlWasPressed);
    MESSAGE(turnExplosionsToHigh);
    MESSAGE(turnExplosionsToMedium);
    MESSAGE(turnExplosionsToLow);
    MESSAGE(turnExplosionsOff);
    MESSAGE(setControllerSensitivity);

    MESSAGE(showLanguages);
    MESSAGE(hideLanguages);
    MESSAGE(backFromLanguages);
    MESSAGE(showVideoOptions);
    MESSAGE(closeVideoOptionsFromPrompt);
    MESSAGE(showKeyboardControls);
    MESSAGE(backFromKeyboardControls);
    MESSAGE(showCredits);
    MESSAGE(backFromCredits);
    MESSAGE(showDifficulties);
    MESSAGE(showDifficultiesFromGameOver);
    MESSAGE(backFromDifficulty);
    MESSAGE(backFromGameOverDifficulty);
    MESSAGE(backFromDifficultyDetail);
    MESSAGE(showFireModes);

    MESSAGE(showDebugStatus);
    MESSAGE(showDevOptions);
    MESSAGE(showDevCoinOptions);
    MESSAGE(showDevTicketOptions);
    MESSAGE(showDevXpOptions);
    MESSAGE(showDevTimeOptions);
    MESSAGE(backFromDevOptions);
    MESSAGE(backFromFurtherDevOptions);

    MESSAGE(showDailyRewards);
    MESSAGE(showMoreGames);
    MESSAGE(showAchievements);
    MESSAGE(backFromAchievenents);
    MESSAGE(showInGameLeaderboard);
    MESSAGE(showInGameLeaderboardFromGameOver);
    MESSAGE(backFromLeaderboard);
    MESSAGE(backToGameOverFromLeaderboard);

    MESSAGE(exitButtonWasPressed);
    MESSAGE(quitGame);
    MESSAGE(showSupportDataPanel);
    MESSAGE(hideLocalNotificationsPanel);
    MESSAGE(showAdCacheConfirmation);
    MESSAGE(hideAdCacheConfirmation);
    ANSWER(clearAdCache, GameController::instance()->clearAdCache());

    MESSAGE(hideShareFailPanel);
}

// --- Start

namespace {

// Set by showNoSaveSpaceFailPanel, read and cleared by runFitOut. It is one flag and no count:
// three failed saves in one flight still give one error in the hangar.
PerRun<bool> saveErrorWaits;

// Looked up anew at each call. The panel that runFitOut shows therefore fits the state of the
// folder at that moment, which may have changed since the save failed.
bool canWriteSaves() { return !files::writeErrorOf(dataFolder()); }
const char* saveErrorPanel() { return canWriteSaves() ? "SaveSpaceErrorPanel" : "SaveFolderErrorPanel"; }

}  // namespace

// fitCanvas uses the Canvas of this object without asking, hence the test here.
void MenuController::start() {
    if (object().component<Canvas>()) fitCanvas();  // what is seen while the game gets ready has its size, too
}

void MenuController::bootstrap() {
    // Null until this line has run, and afterwards too if the scene has no parker; runFitOut tests
    // it before use.
    worldUI = findComponent<WorldUIParker>();
    if (const Ref<TutorialOffers> offers = findComponent<TutorialOffers>()) offers->bootstrap();
    if (const auto shop = object().componentBelow<GoldenTicketShop>(true)) shop->bootstrap();
    if (const Ref<DebugOptions> options = object().component<DebugOptions>()) {
        if (EnvironmentController::boolForKey("showQAPanel"))
            options->activateDebugOptions();
        else
            options->deactivateDebugOptions();
    }
    if (demoAnnounce) demoAnnounce->component<DemoAnnouncementController>()->bootstrap();
    fitCanvas();
    // From here on fitCanvas runs again whenever the resolution changes, so it has to give the
    // right result however often it is called.
    NotificationServer::instance().addObserver(*this, "ScreenResolutionChanged", &MenuController::fitCanvas);
    if (flightCursor) flightCursor->send("bootstrap");
    if (navFrame) navFrame->bootstrap();
}

/// On a tall window the screens take its width; it is then as many units wide as they need. An almost square one would
/// be too low for them, so there all is a little smaller.
void MenuController::fitCanvas() {
    // Both are in canvas units. The first is the width given to a tall window, the second the
    // height below which the density is raised.
    constexpr float kWidthOnTallWindows = 750, kLeastHeight = 1000;
    Canvas& canvas = *object().component<Canvas>();
    // The size set in the scene is kept at the first call, while the stored one is still zero.
    // Later calls start from it again and not from what the last call left behind; otherwise a
    // window that was tall once would keep its narrow layout after it is made wide.
    if (sceneReferenceSize_ == Vector2()) sceneReferenceSize_ = canvas.referenceSize;
    canvas.referenceSize = sceneReferenceSize_;
    canvas.density = 1;
    const Vector2 screen = Screen::size();
    // A window without width or height skips this and keeps the scene's size, as the ratio below
    // would divide by zero. The canvas is measured with the scene's size and a density of 1, so
    // both must be reset before this test.
    if (screen.x > 0 && screen.y > 0 && canvas.size().x < sceneReferenceSize_.x) {
        // The height follows from the shape of the window: 1080 by 2160 pixels have a ratio of
        // 0.5, which gives 750 by 1500 units.
        canvas.referenceSize = {kWidthOnTallWindows, kWidthOnTallWindows / (screen.x / screen.y)};
        // Measured again, now with the new reference size. A canvas 1500 units high gives 0.67,
        // which is raised to 1 and changes nothing. A window of 900 by 1000 pixels gets 750 by 833
        // units; if the canvas measures that height, the density becomes 1.2, unless the upper
        // bound is lower. That bound is the scene's width over 750, so the scene must be at least
        // 750 wide, or std::clamp gets its bounds in the wrong order.
        canvas.density = std::clamp(kLeastHeight / canvas.size().y, 1.0f, sceneReferenceSize_.x / kWidthOnTallWindows);
    }
    canvas.fit();
    if (const Ref<ScreenSafe> safe = object().component<ScreenSafe>()) safe->UpdateDisplay();  // in the new units
}

// Panels may be added or reordered during the frame, so the cursor's place is checked after the
// updates. It is moved just when it is no longer the last child.
void MenuController::lateUpdate() {
    const int last = int(object().children().size()) - 1;
    if (flightCursor && flightCursor->childIndex() != last) flightCursor->setChildIndex(last);
}

// --- Panels

static PanelHelper& panels() { return *GameController::instance()->interfacePanels; }

void MenuController::showPanelWithName(const std::string& name, float delay) {
    panels().moveInPanelWithName(name, delay);
}

// With a slot the request takes the way through the game controller; without one it goes straight
// to the panel helper.
void MenuController::showPanelWithName(const std::string& name, float delay, float slot) {
    GameController::instance()->showPanelWithName(name, delay, slot);
}

void MenuController::hidePanelWithName(const std::string& name) { panels().moveOutPanelWithName(name); }

void MenuController::withdrawPanel(const std::string& name) { panels().withdrawPanelWithName(name); }

// What counts is whether the panel shows at this moment. The way in has a delay of 0.1, the way
// out has none.
void MenuController::togglePanelWithName(const std::string& name) {
    if (panels().panelIsShowing(name))
        hidePanelWithName(name);
    else
        showPanelWithName(name, 0.1f);
}

// An unknown name is logged in red and changes nothing.
void MenuController::setPanelSticky(const std::string& name, bool sticky) {
    if (const Ref<PanelMover> panel = panels().panelWithName(name))
        panel->sticky = sticky;
    else
        ZDebug::LogRed("CANNOT FIND PANEL WITH NAME: ", name);
}

void MenuController::moveOutAllPanels() { panels().moveOutAll(); }

// Holds for a single move, so it has to be called before the move it is meant for. An unknown name
// is passed over without a log, unlike in setPanelSticky.
void MenuController::suppressPanelNextMoveOut(const std::string& name) {
    if (const Ref<PanelMover> panel = panels().panelWithName(name)) panel->suppressNextMoveOut();
}

void MenuController::suppressPanelNextMoveIn(const std::string& name) {
    if (const Ref<PanelMover> panel = panels().panelWithName(name)) panel->suppressNextMoveIn();
}

// The counterpart is the notification that showFitout posts first of all.
void MenuController::hidePilotPanels() { post("SpecialPanelsOverlayShouldHideNotification"); }

// --- The hangar

void MenuController::showNoSaveSpaceFailPanel(float delay) {
    ZDebug::LogError("The game cannot be saved: ",
                     canWriteSaves() ? "there is no space left on the device." : "its folder is closed.", &object());
    // Nobody can read this error in flight, and other screens would sweep it away: it comes with the hangar.
    const Ref<PanelHelper> panels = GameController::instance()->interfacePanels;
    // The middle buttons stand for the hangar as a whole. The delay counts in this case alone: an
    // error that has to wait comes with the half second that runFitOut gives it.
    if (panels && panels->panelIsShowing("FitoutMiddleButtons"))
        showTrouble(saveErrorPanel(), delay);
    else
        saveErrorWaits = true;
}

// The order matters: showGameHUD leaves the open screens before it shows anything, so the hangar's
// panels, the top score and a waiting error have to come after it.
void MenuController::runFitOut() {
    EconomyController::instance()->soonToBeGiftWalletAmount = 0;
    if (worldUI) worldUI->show();
    DailyRewardMysteryController::checkForYuley();
    showGameHUD(false);
    showFitout();
    showPanelWithName("TopScorePanel", globalScorePanelMenuTime);
    // Reading the flag also clears it, so the next visit to the hangar shows no error unless
    // another save has failed in the meantime.
    if (std::exchange(*saveErrorWaits, false)) showTrouble(saveErrorPanel(), 0.5f);
}

// Coins and tickets share one time, so changing it moves both.
void MenuController::showGameHUD(bool) {
    leaveOpenScreens();
    showPanelWithName("GameTouchControlPanel", 0.5f);
    showPanelWithName("CoinsPanel", globalCoinsPanelMenuTime);
    showPanelWithName("TicketsPanel", globalCoinsPanelMenuTime);
}

void MenuController::showFitout() {
    post("SpecialPanelsOverlayShouldShowNotification");
    // At once, or the landscape would flash up between the last screen and the hangar.
    GameController::instance()->showPanelIfThere("HangarVeil", 0);
    showPanelWithName("FitoutTopButtons", 0.2f);
    showPanelWithName("FitoutMiddleButtons", 0.2f);
    showPanelWithName("FingerAnimation", 0.3f);
    showPanelWithName("FitoutBottomButtons", 0.2f);
    // Without a carousel there is nobody to rent, and the notifier is switched off. This is asked
    // again each time the hangar is shown, so a pilot who has become rentable since then is
    // noticed.
    const Ref<CharacterSelectionController> carousel = findComponent<CharacterSelectionController>();
    if (rentNotifier) rentNotifier->setActive(carousel && carousel->hasRentableCharacter());
}

void MenuController::swapTopScoreForScore() {
    showPanelWithName("ScorePanel", globalScorePanelMenuTime);
    hidePanelWithName("TopScorePanel");
}

// Each case returns, so one call shows one thing at most, and the order of the tests is the order
// of precedence. If the prompts for sharing and for the latest thing are both due, the player sees
// the one for sharing and the other has to wait for a later restart. Where nothing is due, the
// hangar follows at once.
void MenuController::restartGame() {
    // Comes before the test for a PC, so in this mode the merchandise goes ahead of adverts and
    // prompts on each platform.
    if (ConfigurationController::KioMode() && shouldShowMerch) return KioModeHidePolaroidShowMerch();
    // Clears the screen before the prompt is shown; the other way round, the prompt would be moved
    // out with the rest. The time is stored as the prompt goes up and not when it is answered. An
    // empty key stores none.
    const auto prompt = [this](const std::string& panel, const std::string& timeKey) {
        moveOutAllPanels();
        showPanelWithName(panel);
        ZDebug::Log("Showing the panel!");
        if (!timeKey.empty()) storeStartTime(timeKey);
    };
    // A PC knows just the prompt for other platforms; the adverts and the other prompts below are
    // not reached.
    if (EnvironmentController::isPCversion()) {
        if (!EconomyController::playOnOtherPlatformPopupAvailable()) return showFitoutAfterRestart();
        // Has to come before prompt, which moves out all panels and would take this backdrop
        // along.
        suppressPanelNextMoveOut("PurpleBackdropTransparent");
        return prompt("PlayOnOtherPlatformPanel", "last other platform popup");
    }
    AdNetworkController& adverts = AdNetworkController::instance();
    // The hangar comes when the advert calls back, and the prompts below are not looked at on this
    // way. After an advert the player is thus not asked anything as well.
    if (adverts.canShowInterstitial(false, GameAdPlacement::BEFORE_FITOUT))
        return adverts.showInterstitialBeforeFitout([self = Ref(*this)] { self->showFitoutAfterRestart(); });
    if (EconomyController::showVoteYesPopup()) {
        // Marked as shown before the player has answered, so leaving the game at this prompt
        // counts as having seen it.
        EconomyController::setPlayerFlagForKey("HasShownVoteYesPopup", true);
        return prompt("VoteYes", "");
    }
    if (EconomyController::ifShareWithFriendsAvailable()) return prompt("TellYourFriends", "tell your friends popup");
    if (EconomyController::latestThingPopupAvailable()) return prompt("LatestThingPanel", "last latest thing popup");
    if (EconomyController::playOnOtherPlatformPopupAvailable())
        return prompt("PlayOnOtherPlatformPanel", "last other platform popup");
    showFitoutAfterRestart();
}

// Settles who flies before the hangar opens, in two steps: a pilot lent by a mission gives way to
// the chosen one, then one whom the player may not use gives way to the first pilot. The second
// step has to follow, because the chosen pilot may be locked himself.
void MenuController::showFitoutAfterRestart() {
    GameController& game = *GameController::instance();
    // A mission's pilot was only lent: what counts is the one whom the player had chosen.
    if (const auto mission = DailyMissionController::instance()->lastDailyMission;
        mission && mission->pilot == game.currentCharacterKey) {
        game.currentCharacterKey = GameController::chosenPilot();
        game.checkRandomCharacters();
    }
    // Compares the chosen pilot and not the current one. While he is the one being tried, the lock
    // is not looked at.
    const bool isOnTrial =
        GameController::chosenPilot() == EconomyController::playerStringForKey("currentTryCharacterKey");
    // Take a player who had chosen a locked pilot for a trial, and whose trial key now names
    // another: the chosen one is no longer on trial and still locked, so the first pilot takes
    // over. The notification goes out before the choice, while the old pilot is still in place.
    if (!isOnTrial && !EconomyController::itemIsUnlocked(game.currentCharacterKey)) {
        post("PlayerHeadWillChangeNotification", std::string(kFirstPilot));
        game.choosePilot(kFirstPilot);
    }
    game.showFitOutScreen(game.needsLoading);
    hidePanelWithName("darkDropAds");
    ZoomlyWelkinAnalyticsController::logEventPamba("PAMBA_COIN_PRIZE_MAINUI_SHOW");
    ZoomlyWelkinAnalyticsController::logEventPamba("PAMBA_TICKET_PRIZE_MAINUI_SHOW");
}

// --- Pilots

void MenuController::tryCharacterWasPressed(const std::string& pilotId) {
    // Needs a carousel in the scene, where showFitout can do without one. The same holds for
    // rentCharacterWasPressed.
    findComponent<CharacterSelectionController>()->tryoutCharacter(pilotId);
}

void MenuController::rentCharacterWasPressed(const std::string& pilotId) {
    findComponent<CharacterSelectionController>()->show(pilotId, false);
}

// --- What may come between a run and the hangar

void MenuController::open(const std::string& setting) {
    // Takes the key of a setting and not an address. If the setting is empty nothing opens, and
    // the caller is not told.
    std::string address = EnvironmentController::stringForKey(setting);
    if (address.empty()) return;
    // The test is for the first letters alone, so https passes as well. The scheme itms-apps leads
    // to the App Store and must stay as it is; an address with neither beginning gets http put in
    // front.
    if (!address.starts_with("http") && !address.starts_with("itms-apps")) address = "http://" + address;
    ZDebug::LogBlue("[URL] Open: ", address);
    browser().open(address);
}

static void logReturnedUrl(const std::string& setting) {
    ZDebug::Log("Returned URL for rating  = ", EnvironmentController::stringForKey(setting));
}

void MenuController::rateUsOnAppStoreWasPressed() {
    // Without an address the player is not marked as having rated, so the flag cannot be set by a
    // button that leads nowhere.
    if (EnvironmentController::stringForKey("ratingurl").empty()) return;
    logReturnedUrl("ratingurl");
    open("ratingurl");
    EconomyController::setPlayerFlagForKey("player_has_rated", true);
}

// The flag is set by the press itself, whatever the browser does then. If goesOn is false the
// prompt still leaves, but the hangar is not asked for.
void MenuController::latestThingOfferWasPressed(bool goesOn) {
    EconomyController::setPlayerFlagForKey("player_has_seen_bimbly", true);
    open("bimbly_url");
    hidePanelWithName("LatestThingPanel");
    if (goesOn) showFitoutAfterRestart();
}

// setting is the key under which open finds the address. The flag is the same for whichever
// platform was pressed, so one press counts for all of them.
void MenuController::playElsewhere(const std::string& setting, bool goesOn) {
    EconomyController::setPlayerFlagForKey("player_has_seen_platform_link", true);
    open(setting);
    hidePanelWithName("PlayOnOtherPlatformPanel");
    if (goesOn) showFitoutAfterRestart();
}

void MenuController::brivaneKeepButtonPressed() {
    logReturnedUrl("brivane_keep_url");
    open("brivane_keep_url");
    EconomyController::setPlayerFlagForKey("player_has_signed_up_brivane", true);
}

void MenuController::shareWithFriendsPressed() {
    // The key ends in the major version, so the flag holds for that version and is unset again in
    // the next. The flags for rating and for other platforms carry no version and stay.
    EconomyController::setPlayerFlagForKey("shared_with_friend" + ConfigurationController::majorVersion(), true);
    hidePanelWithName("TellYourFriends");
    showFitoutAfterRestart();
}

/// A player who has waved a prompt away more than `limit` times does not see it again in this version.
void MenuController::dismissed(const std::string& prompt, int limit) {
    // prompt is the beginning of a key and not the name of a panel: the caller for
    // PlayOnOtherPlatformPanel passes OtherPlatform. In version 2 the latest thing is counted
    // under LatestThingDismissed2. With its limit of 5 the fifth dismissal sets nothing, as 5 is
    // not more than 5; the sixth sets LatestThingStopShowing2.
    const std::string version = ConfigurationController::majorVersion();
    if (EconomyController::incrementPlayerIntForKey(prompt + "Dismissed" + version, 1) > limit)
        EconomyController::setPlayerFlagForKey(prompt + "StopShowing" + version, true);
    // Goes on to the hangar whether or not the limit is passed, so callers just hide their panel
    // and must not ask for the hangar themselves.
    showFitoutAfterRestart();
}

void MenuController::backFromLatestThingPanel() {
    hidePanelWithName("LatestThingPanel");
    dismissed("LatestThing", 5);
}

void MenuController::backFromOtherPlatformPanel() {
    hidePanelWithName("PlayOnOtherPlatformPanel");
    dismissed("OtherPlatform", 3);
}

// Counts no dismissals, since restartGame has already marked this prompt as shown.
void MenuController::backFromVoteYesPopup() {
    hidePanelWithName("VoteYes");
    showFitoutAfterRestart();
}

// Brings back the top buttons alone and does not go through showFitoutAfterRestart, so the pilot
// is not settled again here. The check for tickets is posted after the panel has been told to
// leave.
void MenuController::backFromWhatsNew() {
    hidePanelWithName("WhatsNewPanel");
    showPanelWithName("FitoutTopButtons", 0.1f);
    post("CheckForTicketConversion");
}

}  // namespace game
