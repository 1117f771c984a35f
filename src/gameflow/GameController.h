#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "foundation/OnlyOne.h"
#include "gameflow/PlayArea.h"
#include "gameflow/playlist/DifficultyCountType.h"
#include "world/sound/SoundEventType.h"

namespace engine {
class Camera;
class WidgetRect;
}  // namespace engine

namespace game {

class AudioSourceController;
class Command;
struct DailyMission;
class EnemyController;
class FreeGiftDisplay;
class GameAutoplayer;
class LogoMover;
class MenuController;
class PanelHelper;
class PlayerController;
class PlaylistController;
class PowerupController;
class PrizeController;
class ShareController;
class SharePolariod;
class SlotItemController;
class SpecialCharacterController;
class TerrainMachine;
class UpgradeController;

/// The hub of the game: brings everything up in stages, starts and ends runs, and tells all that moves how fast time
/// goes and what is on the screen. Its sources: GameController.cpp (the boot), GameControllerRun.cpp, and
/// so on with DailyMission, Adverts, Speed (also what is on the screen) and Panels (also the words of scripts).
class GameController : public Component {
public:
    // --- Set by the scene, read by everybody
    Ref<PowerupController> powerups;
    Ref<GameAutoplayer> autoPlayer;
    Ref<SpecialCharacterController> specials;
    Ref<SceneObject> buildTimeConfigObject;
    Ref<MenuController> menuController;
    Ref<PrizeController> prizes;
    std::vector<Ref<SceneObject>> bootstrapObjects;
    Ref<LogoMover> logoMover;
    Ref<SceneObject> shareControllerBlueprint;
    Ref<SceneObject> playerTarget;  // what enemies aim and steer at
    Ref<PlayerController> player;
    Ref<WidgetRect> gameUIRect;  // its shape decides how cameras are fitted
    Ref<PanelHelper> interfacePanels;
    Ref<SceneObject> enemyContainer;
    Ref<SceneObject> bossAnchor, walletAnchor, objectiveCounterAnchor, enemyColliderWaypointAnchor;
    Ref<SceneObject> upperCullingTransform, lowerCullingTransform, rightCullingTransform, leftCullingTransform;
    Ref<Camera> mainCamera;
    Ref<SlotItemController> slotItemController;
    Ref<FreeGiftDisplay> freeGiftDisplay;
    Ref<TerrainMachine> terrain;
    Ref<PlaylistController> playlist;
    Ref<UpgradeController> upgradeController;
    DifficultyCountType timeScaleCountType = DifficultyCountType::questCount;
    Curve countVsTimeScale = Curve::constant(1);
    SoundEventType playerContinueSoundEvent = SoundEventType::none;
    float canShootBackstop = 0.3f;  // guns fire only above this part of the screen
    bool debugBoot = false;

    static constexpr float playFieldHeight = 1;
    static constexpr Color goldUIElementColor{1, 0.85f, 0, 1};

    // --- The state of the game
    Ref<ShareController> shareControllerInstance;
    std::string currentCharacterKey;
    bool internetIsAvailable = false;
    bool gameIsPaused = false;
    bool pausedByPlayer = false;
    bool playerIsActive = false;  // a run is in play
    bool hasBooted = false;
    bool ignoreFirstInput = false;
    bool showCountdownOnAway = false;
    bool progressBarEnabled = true;
    bool needsLoading = true;
    bool gotGoodScore = false;
    bool isPlayerFirstRunOfSession = true;
    bool useRemoteSettingsRewardAmount = false;
    int continuesAvailable = 1;
    int gameDeathSessionCount = 0;
    int getCoinsInGame = 0;
    int highScoreAtBegin = 0, highBallScoreAtBegin = 0;
    float gamePlaySpeed = 1, normalSpeed = 1;
    float accelerationModSpeedFactor = 1.2f;
    float proModeTimeScale = 2, currentProModeTimeScale = 1;
    float elapsedGameTime = 0;  // seconds of active play in this run
    float goodScoreFactor = 0.85f;
    static inline PerRun<bool> delayStartingPlaylist;  // the first touch then starts no quests

    static Ref<GameController> instance() { return onlyOne<GameController>(); }

    // --- Boot and tutorial
    void startTutorial();
    void restartTutorial();
    void showTutorialInputIntro();
    void hideTutorialInputIntro();
    void startTutorialPlaylist();
    void tutorialDidComplete();
    bool shouldShowTutorial();
    void checkInternet();
    bool isDemoBuild();
    void showLoadingScreen();
    void logoMoverGoToCenter();
    void logoMoverMoveOut();
    void logoMoverMoveIn();
    void logoMoverMoveToTop();
    void checkForValidCharacterID();
    void checkRandomCharacters();

    // --- Runs
    void firstPlayerInputNotification();
    void playerDidDie();
    void gameOver();
    void startScoreMachine();
    void newHighScore();
    /// Whether this run has brought more points than any before it; a record may also be one of the ball game.
    bool isBestScore() const;
    bool isRecord() const;
    bool showLevelUpIfDue();
    void finalEndGamePanels();
    void showGameOverWithOffers();
    void startContinue();
    void startContinueFromPause();
    void showFitOutScreen();
    void showFitOutScreen(bool showLoading);
    void ClearGame();
    void movePlayerToFitoutPosition();
    void startGameTerrain();
    void hideFitOutScreen();
    void startFitoutLoopSound();
    void stopFitoutLoopSound();
    /// Whom the player has chosen, who may be the random one; `currentCharacterKey` is who flies.
    static std::string chosenPilot();
    void choosePilot(const std::string& pilotId);
    void tryCharacter(const std::string& pilotId);
    void decrementTryCharacter();
    void resetTryCharacter();
    void applicationPaused(bool paused);
    void startOfSessionAnalytics();
    void gameShouldClearNotification();
    bool isInGameMode() const { return playerIsActive; }
    void showOptionsMenu();
    void shareSuppliedPolaroid(const SharePolariod& photo);
    void showDebugStatus();
    void deactivateShadows();
    void hookScript(const std::string& scriptName);
    void unlockAllButtonWasPressed();

    // --- Daily missions
    /// Leads from a menu to the first wave.
    void playDailyMission(const std::shared_ptr<DailyMission>& mission);
    void setupPlayerForDailyMission();
    void startDailyMission(const std::shared_ptr<DailyMission>& mission);
    /// Plays the current mission again, or else the last one.
    void replayMission();
    void startContinueDailyMission(bool startFromPause);
    /// The panels of the ball game come in two seconds, if a ball is to be played.
    void showBallPanels();
    // The screen with the outcome follows in a second.
    void playerDidCompleteDailyhMission();
    void playerDidFailDailyMission();

    // --- Adverts
    /// A video for coins; the offers come back after it.
    void showVideoAd(const std::string& placement);
    /// A video for a player who is short of coins at the prize machine.
    void showVideoAdForPrize();
    /// A video for the tickets of a daily mission once more.
    void doubleAwardWithAd();
    /// `over` is called once, whatever becomes of the video.
    void showVideoAd(std::function<void(bool rewarded)> over, const std::string& placement);
    void doubleAwardWithAd(std::function<void(bool rewarded)> over);
    /// An advert that says nothing for "adTimeOutSeconds", and so many more, has failed.
    void startAdTimer(float moreSeconds = 0);
    void stopAdTimer() { stop(adTimer_); }
    void clearAdCache();

    // --- Gifts and prizes
    /// Offers follow when the coins have landed.
    void questGiftHasEarntCoins(int amount);
    void questGiftHasUnlockedBoost(const std::string& boostId);
    /// Hides the prizes of both machines.
    void hidePrizes();

    // --- Speed
    /// How fast everything flies now. Asked by every mover in every frame.
    float GetGamePlaySpeed();
    float globalTimeScale();
    void setGameSpeed(float speed);
    float ProModeTimeBulletScale() const;
    void proModeDidChange();

    // --- Where is a place in the world seen?
    static bool isOnScreen(const Vector3& position) { return PlayArea::view().screen.contains(position); }
    static bool positionIsInViewFrustrum(const Vector3& position) {
        return PlayArea::view().picture.contains(position);
    }
    static bool positionIsInFiringRange(const Vector3& position) {
        return PlayArea::view().firingRange.contains(position);
    }
    static bool positionIsOutsideCullingBounds(const Vector3& position, bool checkUpper = false,
                                               bool checkLeftAndRight = false) {
        return positionIsOutsideCullingBounds(position, checkUpper, checkLeftAndRight, checkLeftAndRight, true);
    }
    static bool positionIsOutsideCullingBounds(const Vector3& position, bool checkUpper, bool checkLeft,
                                               bool checkRight, bool checkLower) {
        const PlayArea::CullingLimits& limits = PlayArea::cullingLimits();
        return (checkLower && position.z < limits.lower) || (checkUpper && position.z > limits.upper) ||
               (checkRight && position.x > limits.right) || (checkLeft && position.x < limits.left);
    }
    void setCullPositions();
    void adjustAllCameras();

    // --- Enemies
    std::vector<Ref<SceneObject>> currentlyActiveEnemies();
    std::vector<Ref<EnemyController>> currentlyTargetableEnemyControllers();
    Ref<SceneObject> randomEnemyTarget();
    std::string currentTerrainTag();

    // --- Panels
    void showPanelWithName(const std::string& name, float delay = 0);
    void showPanelWithName(const std::string& name, float delay, float bannerSlot);
    void hidePanelWithName(const std::string& name);
    /// For panels that a scene may do without.
    void showPanelIfThere(const std::string& name, float delay);
    void hidePanelIfThere(const std::string& name);
    void moveOutAllPanels();
    void registerGameControlCommands();

    void start() override;
    void update() override;

private:
    void bootLog(const std::string& text) const;
    void loadConfigs();
    void finishStarting();
    void bootstrap();
    Routine bootstrapTimeSpacer();
    Routine checkForEconomyCompletion();
    void postBoot();
    void postBootStep2();
    void postBootStep3();
    void caroselDidFinish();
    void configDidComplete();
    void checkForAutoplay();
    void setUpDemo();
    void startGame();
    void showProgressBanner(float delay);
    void rememberBestScores();
    void reportRunStart() const;
    void reportDeath() const;
    void endRun();
    void choosePilotOfNextRun();
    void quietenPilots(float decibels);
    void playerDidDieInDailyMission();
    void addDailyMissionObservers();
    void removeDailyMissionObservers();
    Routine inFlightAfter(float delay, std::function<void()> step);
    void endDailyMissionSoon(void (GameController::*showOutcome)());
    void endOfDailyMission();
    void missionOver();
    void missionFailed();
    void videoAdDidComplete(bool rewarded);
    void videoAdForPrizeDidComplete(bool rewarded);
    void doubleAwardAdDidComplete(bool rewarded);
    void payForVideo();
    void announceCoins(int amount);
    Routine timeOutTheAd(float limit);
    int takeVideoReward();

    RoutineHandle adTimer_;
    bool currentlyChecking = false;
    bool lastKnownPauseState = false;
    float pCount = std::numeric_limits<float>::lowest(), cacheTimeValue = 1;  // the speed curve's last answer
    std::int64_t speedFrame_ = -1;
    float speedNow_ = 1;
    std::optional<Vector3> defaultLeftCullPos, defaultRightCullPos;
    Ref<AudioSourceController> loopController;
};

}  // namespace game
