#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "services/adverts/GameAdEvent.h"
#include "world/DeviceQualityLevel.h"

namespace engine {
class Button;
class Image;
class Label;
class Slider;
}  // namespace engine

namespace game {

class OfferPanel;
class PanelMover;
class SharePolariod;
class UINavFrame;
class VideoOptions;
class WorldUIParker;

/// Composes every screen from panels, and answers the buttons on them. Its sources follow the player's way:
/// MenuController.cpp (the hangar), MenuControllerPause.cpp, MenuControllerContinue.cpp,
/// MenuControllerGameOver.cpp, MenuControllerRewards.cpp, MenuControllerDailyMissions.cpp, MenuControllerOptions.cpp
/// and MenuControllerScreens.cpp (all other screens).
class MenuController : public Component {
public:
    // --- Set by the scene
    Ref<Label> coinsToContinueLabel, coinsToContinueValue;
    Ref<Button> coinsToContinueButton;
    Ref<Label> coinsToContinueDailyMissionsLabel, coinsToContinueDailyMissionsValue;
    Ref<Button> coinsToContinueDailyMissionsButton;
    Ref<Label> freeGiftMoneyAmount, freeTicketMoneyAmount;
    Ref<SceneObject> giftActivateButton, giftContinueButton;
    Ref<SceneObject> soundIsOffButton, soundIsOnButton, soundIsOffLabel, soundIsOnLabel;
    Ref<SceneObject> shakeIsOffButton, shakeIsOnButton, shakeIsOffLabel, shakeIsOnLabel;
    Ref<SceneObject> goldModeBanner;
    Ref<SceneObject> changeToDirectButton, changeToRelativeButton, directControlLabel, relativeControlLabel;
    Ref<SceneObject> difficultyEasyButton, difficultyMediumButton, difficultyHardButton, difficultyExtremeButton;
    Ref<SceneObject> explosionQualityHighButton, explosionQualityMedButton, explosionQualityLowButton,
        explosionQualityOffButton;
    Ref<Slider> sensitivitySlider;
    Ref<Label> errorText;
    Ref<UINavFrame> navFrame;
    Ref<SceneObject> demoAnnounce;
    Ref<SceneObject> flightCursor;  // stays in front of all panels
    Ref<SceneObject> rentNotifier;
    Ref<Button> moreGamesButton;
    Ref<Image> moreGamesIcon;
    Ref<SceneObject> moreGamesNoteBadge;
    // Seconds after which these panels come in
    float globalGameOverMenuTime = 0.4f, globalBackButtonMenuTime = 0.1f, globalScorePanelMenuTime = 0.1f,
          globalCoinsPanelMenuTime = 0.1f, globalMysteryBoxBannerTime = 0.1f;

    // --- Its state
    Ref<WorldUIParker> worldUI;
    bool offersWereShown = false;
    bool shouldShowMerch = false;
    bool showNewOffers = false;  // after each death the offers are chosen anew
    bool freeGiftHasBeenActivated = false;
    // What the player has paid for; cleared by whoever draws the pilot.
    bool nextNormalPilotUnlockMustBeUnique = false, nextGoldPilotUnlockMustBeRandom = false;
    bool visitedOptionsFromFitout = false;
    bool suppressMoveOut = false;  // the options come back over what shows
    bool kioModeShowHighScore = false, kioModeShowGoodScore = false;
    std::string backButton;  // the panel with the way back from the screen that was opened last

    void start() override;
    void bootstrap();
    void lateUpdate() override;

    // --- Panels
    void showPanelWithName(const std::string& name, float delay = 0);
    void showPanelWithName(const std::string& name, float delay, float slot);
    void hidePanelWithName(const std::string& name);
    void togglePanelWithName(const std::string& name);
    void setPanelSticky(const std::string& name, bool sticky);
    void moveOutAllPanels();
    void suppressPanelNextMoveOut(const std::string& name);
    void suppressPanelNextMoveIn(const std::string& name);
    /// What the pilot lays over the hangar and the flight.
    static void hidePilotPanels();
    /// A `MenuScreen`. Those that follow as functions of their own are what others ask for, or do a little more.
    void showScreenWithName(const std::string& name);

    // --- The hangar
    void runFitOut();
    void showFitout();
    void showGameHUD(bool forDailyMission);
    void swapTopScoreForScore();
    void restartGame();
    void showFitoutAfterRestart();

    // --- Pilots
    void tryCharacterWasPressed(const std::string& pilotId);
    void rentCharacterWasPressed(const std::string& pilotId);

    // --- What may come between a run and the hangar
    /// The address that a setting holds, in the player's browser. Addresses without a scheme belong to the web.
    static void open(const std::string& setting);
    void rateUsOnAppStoreWasPressed();
    void latestThingOfferWasPressed(bool goesOn);
    void playOnSteamWasPressed(bool goesOn) { playElsewhere("zoomly_steam_url", goesOn); }
    void playOnIOSWasPressed(bool goesOn) { playElsewhere("zoomly_appstore_url", goesOn); }
    void playOnGooglePlayWasPressed(bool goesOn) { playElsewhere("zoomly_googleplay_url", goesOn); }
    void brivaneKeepButtonPressed();
    void shareWithFriendsPressed();
    void backFromLatestThingPanel();
    void backFromOtherPlatformPanel();
    void backFromVoteYesPopup();
    void backFromWhatsNew();

    // --- Pause
    void pauseGame();
    void unpauseGame();
    void endGameFromPause();

    // --- Continue. The price is in coins.
    void showContinue(bool stillInTutorial);
    void showDailyMissionContinue();
    int calculateContinueCoins() const;
    int calculateDailyMissionContinueCoins() const;
    /// Lets keys and controllers reach these banners.
    void SetContinueBannerNavigation(std::vector<std::string> banners, float delay);
    void hideContinue();
    void hideDailyMissionContinue();
    void continueWithCoins();
    void continueWithAd();
    void doNotContinuePressed();
    void continueWithCoinsDailyMission();
    void continueWithAdDailyMission();
    void doNotContinuePressedDailyMission();
    void continueAdDidComplete(bool rewarded);
    void continueAdDailyMissionDidComplete(bool rewarded);

    // --- Game over
    void showHighScore() { showScoreBanner("HighScoreBanner"); }
    void showGoodScore() { showScoreBanner("GoodScoreBanner"); }
    void showMysteryBoxBanner(bool startMachine);
    void KioModeHidePolaroidShowMerch();
    void skipDeathPressed(bool runMachine);
    void showSharePolaroidPanel(float delay);
    void hideSharePolaroidPanel(bool fromHighScore);
    /// Without a photo it shares the one on the screen.
    void shareThisPolaroid(Ref<SharePolariod> photo);
    void shareButtonWasPressed();
    /// Gives whether there are any offers.
    bool showOffers();
    void showGameOverWithOffers();
    void showOffersFromEarnCoins();
    void showOffersFromMysteryMachine();
    void showOffersFromFreeGift();
    void showOffersFromQuestGift();
    void showOfferPanel(const OfferPanel& offer, float interval, float slot);
    void hideOfferPanel(const OfferPanel& offer);
    void hideOffers();
    void earnCoinsWasPressed();
    void gameOverEarnWasPressed() { earnCoinsWasPressed(); }

    // --- Gifts and the daily reward
    void showFreeGift();
    void claimFreeGift() { showFreeGift(); }
    void showGiftButtons(bool activate, bool goOn);
    /// Opens the gift, once for each showing.
    void freeGiftWasActivated();
    void showFreeGiftMoneyBanner(int amount);
    /// The same banner with a button that leads on.
    void showBonusMoneyBanner(int amount);
    void showFreeTicketMoneyBanner(int amount);
    void backFromFreeGift();
    void continueFromFreeGift();
    void continueFromBonusCoins();
    void backFromUnlockDisplay();
    void claimDailyReward();

    // --- Prize machines
    void showCoinMachineFromFitout();
    void showTicketMachineFromFitout();
    void winAPrizeButtonWasPressed();
    void winAPrizeButtonWasPressedFromDailyMissions();
    void purchaseMysteryWasBoxPressed();
    void purchaseMysteryWasBoxPressedUnique();
    /// The prize that a video pays for.
    void purchaseMysteryWasBoxPressedFree();
    void purchaseGoldMysteryWasBoxPressed();
    void purchaseGoldMysteryWasBoxPressedRandom();
    void backFromWinAPrize();
    void backToFitoutFromWinAPrize();
    void backFromPrizes();

    // --- Daily missions
    void showDailyMissionCompleteScreen();
    /// Shows the pilot only while the player does not have him.
    void showPilotOfTheMission();
    void showDailyMissionFailedScreen();
    void fromDailyMissionCompleteScreen();
    void fromDailyMissionFailScreen();
    void showDailyMissionsFromMissionEnd();
    void showDailyMissions();
    void hideDailyMissions();
    void showDailyMissionsOfflinePopup();
    void hideDailyMissionsOfflinePopup();
    void backFromDailyMissions();
    void backFromDailyMissionsDetail();

    // --- Options
    void showOptions();
    void showOptionsFromFitout();
    void backFromOptions();
    void backToFitoutFromOptions();
    void updateControlDisplay();
    void updateShakeDisplay();
    void updateGoldModeDisplay();
    void updateExplosionQualityDisplay();
    void updateDifficultyDisplay();
    void updateSensitivityDisplay();
    void turnSoundOnWasPressed();
    void turnSoundOffWasPressed();
    void turnShakeOnWasPressed() { turnShake(true); }
    void turnShakeOffWasPressed() { turnShake(false); }
    void turnGoldModeOnWasPressed() { turnGoldMode(true); }
    void turnGoldModeOffWasPressed() { turnGoldMode(false); }
    void changeToDirectControlWasPressed() { changeControl(true); }
    void changeToRelativeControlWasPressed() { changeControl(false); }
    void turnExplosionsToHigh() { turnExplosionsTo(DeviceQualityLevel::High); }
    void turnExplosionsToMedium() { turnExplosionsTo(DeviceQualityLevel::Medium); }
    void turnExplosionsToLow() { turnExplosionsTo(DeviceQualityLevel::Low); }
    void turnExplosionsOff() { turnExplosionsTo(DeviceQualityLevel::Off); }
    /// Takes 0.45 to 1.55; anything else counts as 1.
    void setControllerSensitivity(float sensitivity);

    // --- What the options lead to
    void showLanguages() { showScreenWithName("Languages"); }
    void hideLanguages();
    /// The way back from the video options and the keys, too.
    void backFromLanguages();
    void showVideoOptions() { showScreenWithName("VideoOptions"); }
    void closeVideoOptionsFromPrompt(bool apply);
    void showKeyboardControls() { showScreenWithName("KeyboardControls"); }
    void backFromKeyboardControls();
    void showCredits() { showScreenWithName("Credits"); }
    void backFromCredits() { backToOptions(); }
    void showDifficulties() { showScreenWithName("Difficulties"); }
    void showDifficultiesFromGameOver() { showScreenWithName("DifficultiesFromGameOver"); }
    void backFromDifficulty();
    void backFromGameOverDifficulty() { showFitoutAfterRestart(); }
    void backFromDifficultyDetail();
    void showFireModes();

    // --- For developers
    void showDebugStatus() { showScreenWithName("DebugStatus"); }
    void showDevOptions() { showScreenWithName("DevOptions"); }
    void showDevCoinOptions() { showScreenWithName("DevCoins"); }
    void showDevTicketOptions() { showScreenWithName("DevTickets"); }
    void showDevXpOptions() { showScreenWithName("DevXp"); }
    void showDevTimeOptions() { showScreenWithName("DevTime"); }
    void backFromDevOptions();
    void backFromFurtherDevOptions() { showDevOptions(); }
    void showException(const std::string& message);

    // --- What the hangar leads to
    void showDailyRewards();
    void showMoreGames() { showScreenWithName("MoreGames"); }
    void showAchievements();
    void backFromAchievenents();
    void showInGameLeaderboard() { showScreenWithName("Leaderboard"); }
    void showInGameLeaderboardFromGameOver() { showScreenWithName("LeaderboardFromGameOver"); }
    void backFromLeaderboard();
    void backToGameOverFromLeaderboard() { showOffersFromFreeGift(); }

    // --- Questions
    void showSupportDataPanel();
    void showAdCacheConfirmation() { showScreenWithName("AdCacheConfirmation"); }
    void hideAdCacheConfirmation();
    void showLocalNotificationsPanel(float delay);
    void hideLocalNotificationsPanel();
    void exitButtonWasPressed();
    /// Saves before it ends the program.
    void quitGame();

    // --- Bad news
    void showShareFailPanel(float delay) { showTrouble("ShareErrorPanel", delay); }
    void hideShareFailPanel() { hideTrouble("ShareErrorPanel"); }
    void showNoSpaceFailPanel(float delay) { showTrouble("ShareSpaceErrorPanel", delay); }
    /// Tells the player that nothing can be saved until there is space again.
    void showNoSaveSpaceFailPanel(float delay);

private:
    void fitCanvas();
    void playElsewhere(const std::string& setting, bool goesOn);
    void dismissed(const std::string& prompt, int limit);
    void withdrawPanel(const std::string& name);
    void hidePrizeChoice();

    struct ContinueOffer;
    static const ContinueOffer normalOffer, dailyMissionOffer;
    void observe(const ContinueOffer& offer);
    void stopObserving(const ContinueOffer& offer);
    void showPrice(int price, const Ref<Label>& label, const Ref<Label>& value, const Ref<Button>& button);
    void showBanners(const std::vector<std::string>& banners);
    void hide(const ContinueOffer& offer);
    bool pay();
    void continueDailyMission(const std::string& paidWith, bool fromPause);
    void watchAdvert(const ContinueOffer& offer);
    void countDownAfterAdvert();

    void showScoreBanner(const std::string& banner);
    void showDeathPhoto(float delay);
    void composeOptions();
    void backToOptions();
    void saveChoices();
    void turnShake(bool on);
    void turnGoldMode(bool on);
    void changeControl(bool direct);
    void turnExplosionsTo(DeviceQualityLevel level);
    void keepPink();
    Ref<VideoOptions> videoOptions() const;
    void showTrouble(const std::string& panel, float delay);
    void hideTrouble(const std::string& panel);

    Vector2 sceneReferenceSize_;
    int offeredPrice_ = 0;
};

}  // namespace game
