// A run: from the first touch to the hangar.
#include "config/CommandDispatch.h"
#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "config/LootDropTableController.h"
#include "devtools/debug/DebugStatusController.h"
#include "enemies/EnemyController.h"
#include "engine/core/Text.h"
#include "engine/sound/MixerGroup.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/pools/ObjectFactory.h"
#include "gameflow/DifficultyController.h"
#include "gameflow/GameController.h"
#include "gameflow/PlayTime.h"
#include "gameflow/daily/DailyMissionController.h"
#include "gameflow/daily/ObjectiveController.h"
#include "gameflow/playlist/PlaylistController.h"
#include "player/Health.h"
#include "player/PlayerController.h"
#include "player/battery/UpgradeController.h"
#include "player/wingmen/TimeCat.h"
#include "progression/pilots/CharacterMeta.h"
#include "progression/pilots/VerticalProgressionController.h"
#include "progression/prizes/PrizeController.h"
#include "progression/rewards/MysteryBoxController.h"
#include "screens/hangar/LogoMover.h"
#include "services/adverts/AdNetworkController.h"
#include "services/analytics/ZoomlyWelkinAnalyticsController.h"
#include "services/cloud/PlatformSpecificCloudSave.h"
#include "services/leaderboards/LeaderboardController.h"
#include "services/sharing/ShareController.h"
#include "store/EconomyController.h"
#include "store/KnownItems.h"
#include "ui/input/ControllerSupportManager.h"
#include "ui/menus/MenuController.h"
#include "ui/menus/OpenScreens.h"
#include "ui/panels/PanelHelper.h"
#include "ui/panels/PanelMover.h"
#include "world/effects/DropShadow.h"
#include "world/flipbooks/ModelSwapAnimation.h"
#include "world/sound/AudioSourceController.h"
#include "world/sound/SoundController.h"
#include "world/sound/SoundLibrary.h"
#include "world/terrain/TerrainMachine.h"

namespace game {

namespace {

// A scene without a DailyMissionController counts as not being on a mission.
bool isOnDailyMission() {
    const Ref<DailyMissionController> missions = findComponent<DailyMissionController>();
    return missions && missions->isUnderWay();
}

/// The next return counts for the pilot on trial: he has flown.
PerRun<bool> trialFlightIsOver;

// Both an empty string and "none" stand for nobody on trial; decrementTryCharacter treats them
// alike.
std::string pilotOnTrial() { return EconomyController::playerStringForKey("currentTryCharacterKey"); }

void resetBossesSeen() { LootDropTableController::instance().resetBossesSeen(); }

}  // namespace

void GameController::update() {
    // Flight time grows only while the player flies and the game is not paused. The time in the
    // hangar, after a death or in a pause is left out.
    if (playerIsActive && !gameIsPaused) elapsedGameTime += Time::delta;
    if (gameIsPaused) countPause();
}

// --- The start

void GameController::firstPlayerInputNotification() {
    ZDebug::Log("FIRST PLAYER INPUT NOTIFICATION");
    // The upgrade controller is looked up on first use and kept. If the scene has none, the reset
    // is skipped.
    AnimationHelper::playOnNextFrame(this, [this] {
        if (!upgradeController) upgradeController = findComponent<UpgradeController>();
        if (upgradeController) upgradeController->resetUpgrade();
    });
    // This stands before the early return for ignoreFirstInput, so a flight that begins in the
    // tutorial counts for the trial as well. endRun uses the flag up through
    // decrementTryCharacter.
    trialFlightIsOver = !*delayStartingPlaylist;  // a daily mission has a pilot of its own
    if (!ignoreFirstInput) hideFitOutScreen();
    menuController->swapTopScoreForScore();
    if (ignoreFirstInput) return;  // the tutorial runs already

    playerIsActive = progressBarEnabled = true;
    logoMoverMoveOut();
    // The best scores must be noted before this flight can raise them. isBestScore and isRecord
    // compare against these two numbers at the end, and noting them later would hide a new record.
    rememberBestScores();
    showPanelWithName("PauseButtonPanel", 1);
    if (const Ref<ObjectiveController> goals = findComponent<ObjectiveController>(); goals && goals->currentObjective) {
        ZDebug::Log("Showing objective score panel");
        showPanelWithName("ObjectiveScorePanel", 0.5f);
    }
    startGameTerrain();
    TimeCat::currentTimeFactor = 1;
    elapsedGameTime = 0;
    // With a delayed playlist neither the start nor the restart notification happens here. endRun
    // clears the delay again.
    if (!*delayStartingPlaylist) {
        if (!playlist) playlist = findComponent<PlaylistController>();
        playlist->startMainPlaylist();
        post("PlaylistShouldRestartNotification");
    }
    // needsLoading sends the next showFitOutScreen() without an argument through the loading
    // screen. showCountdownOnAway makes a return to the app in mid-flight begin with the
    // countdown.
    needsLoading = showCountdownOnAway = true;
    SoundController::playSoundEvent(SoundEventType::engineStart);
    showProgressBanner(0.5f);
    showBallPanels();
    if (ConfigurationController::KioMode()) {
        const Ref<ControllerSupportManager> controls = ControllerSupportManager::instance();
        // With reversed fire a touch is sent on the player's behalf once autoFireStartDelay has
        // passed. If the control manager is missing, nothing is sent.
        if (controls && controls->fireIsReversed())
            AnimationHelper::playAfterDelay(this, controls->autoFireStartDelay, [this] { player->touchDown(); });
    }
    setCullPositions();
    // The coins are counted per run. startContinue leaves the number alone, so reportDeath gives
    // the sum of the whole run, continues included.
    getCoinsInGame = 0;
    reportRunStart();
}

void GameController::showBallPanels() {
    for (const char* panel : {"BouncingBallController", "BallModeScorePanel", "BallModeHighScorePanel"})
        showPanelIfThere(panel, 2);
}

void GameController::rememberBestScores() {
    highScoreAtBegin = EconomyController::playerTopScore();
    highBallScoreAtBegin = EconomyController::playerTopBallScore();
}

// The comparison is strict. With 500 at the start and 500 now there is no best score; with 501 now
// there is one.
bool GameController::isBestScore() const { return highScoreAtBegin < EconomyController::playerTopScore(); }

// A record in either the normal or the ball score is enough here, while the high score screen asks
// for isBestScore alone. A ball record by itself therefore reaches newHighScore but not that
// screen.
bool GameController::isRecord() const {
    return isBestScore() || highBallScoreAtBegin < EconomyController::playerTopBallScore();
}

void GameController::reportRunStart() const {
    // Without a difficulty controller the run is reported as Medium.
    const Ref<DifficultyController> difficulty = DifficultyController::instance();
    ZoomlyWelkinAnalyticsController::logEventPamba(
        "PAMBA_START_GAME", {{"difficulty", int(difficulty ? difficulty->currentDifficulty : DifficultyLevel::Medium)},
                             {"weapon", EconomyController::playerStringForKey(kChosenBoostKey)}});
}

void GameController::hideFitOutScreen() { leaveOpenScreensForFlight(); }

void GameController::startGameTerrain() {
    if (!terrain) terrain = findComponent<TerrainMachine>();
    // The hangar sound ends before the check for terrain, so it stops also in a scene that has
    // none.
    stopFitoutLoopSound();
    if (!terrain) return;
    terrain->setMovementDirection(true);
    terrain->startLoopSounds();
}

// --- The end

void GameController::playerDidDie() {
    // The report comes first, while the coin count of the flight still stands.
    reportDeath();
    if (DebugStatusController::isFed()) DebugStatusController::pushConsoleLine("[PLAYER] Death");
    interfacePanels->withdrawPanelWithName("PauseButtonPanel");
    if (EnvironmentController::boolForKey("showQAPanel")) hidePanelIfThere("DailyMissionDebugButtons");
    // The score is booked with the mystery box only for ordinary runs, neither on a daily mission
    // nor in Kio mode.
    if (const auto machine = findComponent<MysteryBoxController>();
        machine && !isOnDailyMission() && !ConfigurationController::KioMode())
        machine->bookScore();
    // With showCountdownOnAway off, coming back to the app after a death shows no countdown over
    // the continue offer or the score.
    showCountdownOnAway = playerIsActive = false;
    menuController->showNewOffers = true;
    ++gameDeathSessionCount;
    stopAll();
    currentlyChecking = false;  // a check of the network has ended with all the rest
    post("GameOverNotification");
    EconomyController::save();  // with all that the flight has brought: whoever leaves now has it

    // In the tutorial the continue is refilled at each death and not taken away below, so a pupil
    // can go on as often as needed, whatever the score.
    const bool stillInTutorial = shouldShowTutorial();
    if (stillInTutorial) continuesAvailable = 1;
    // A daily mission has an ending of its own and leaves here, before a continue is spent or the
    // wait for the game over begins.
    if (isOnDailyMission()) return playerDidDieInDailyMission();
    const bool mayGoOn = continuesAvailable > 0 && !ConfigurationController::KioMode();
    // Outside the tutorial the continue is spent at the crash, not when the offer is accepted.
    // With 1 left, the first death takes it to 0 and may bring the offer; at the second mayGoOn is
    // false and gameOver follows. showFitOutScreen sets it to 1 again.
    if (mayGoOn && !stillInTutorial) --continuesAvailable;
    // A crash is seen to its end, also the last one.
    const float wait = EnvironmentController::floatForKey("game over continue wait time");
    // Both decisions are captured by value, so they stay as they were at the moment of death. The
    // score is read only after the wait and is compared with the least score then.
    AnimationHelper::playAfterDelay(this, wait, [this, mayGoOn, stillInTutorial] {
        const int least = EnvironmentController::intForKey("minimum score for continue");
        if (mayGoOn && (stillInTutorial || EconomyController::playerScore() >= least))
            menuController->showContinue(stillInTutorial);
        else
            gameOver();
    });
}

void GameController::reportDeath() const {
    // The ranges run from the highest to the lowest, and the first one whose least is reached
    // wins. With 75 coins the search passes 2001 down to 101 and stops at 51, which gives
    // "51_100". In another order a low range would swallow the higher ones.
    static constexpr struct {
        int least;
        const char* range;
    } kRanges[] = {{2001, "2000_MAX"}, {601, "601_2000"}, {351, "351_600"}, {201, "201_350"}, {101, "101_200"},
                   {51, "51_100"},     {31, "31_50"},     {11, "11_30"},    {1, "1_10"}};
    const engine::Analytics::Data coins{{"coin", getCoinsInGame}};
    ZoomlyWelkinAnalyticsController::logEventPamba("PAMBA_GET_COIN_FROM_ONE_GAME", coins);
    const auto found = std::ranges::find_if(kRanges, [this](const auto& each) { return getCoinsInGame >= each.least; });
    // With 0 coins no range matches, since the last begins at 1. Then only the general coin event
    // is sent.
    if (found != std::end(kRanges))
        ZoomlyWelkinAnalyticsController::logEventPamba(std::string("PAMBA_GET_COIN_") + found->range, coins);
    ZoomlyWelkinAnalyticsController::logTutorialPamba("PAMBA_TUTORIAL_FIRST_DIE");
}

void GameController::gameOver() {
    // No declined offer clears the screen on this way to the score, and the lessons may have been broken off.
    for (const char* panel : {"QuestProgressBanner", "TutorialBannerDrag", "TutorialBannerGift", "TutorialBannerLift",
                              "TutorialBannerThanks"})
        if (interfacePanels->panelWithName(panel)) interfacePanels->withdrawPanelWithName(panel);
    // The score begins in the callback of the advert, not after this call. The reference is tested
    // first, because the controller may be gone by the time the callback runs.
    AdNetworkController::instance().showInterstitialAfterGameOver([self = Ref(*this)] {
        if (self) self->startScoreMachine();
    });
    resetBossesSeen();
}

namespace {

/// A best score without a photo leaves no time for its experience to count: the level that it brings waits for it.
void celebrateLevel(GameController& game) {
    // While the current pilot will still level up, this calls itself again after kTimeToCredit.
    // After that it ends in one of two ways: the level-up panel, which leads to finalEndGamePanels
    // when it leaves, or finalEndGamePanels directly.
    const Ref<VerticalProgressionController> pilots = findComponent<VerticalProgressionController>();
    if (pilots && pilots->currentPilotWillLevelUp())
        AnimationHelper::playAfterDelay(&game, CharacterMeta::kTimeToCredit, [&game] { celebrateLevel(game); });
    else if (!game.showLevelUpIfDue())
        game.finalEndGamePanels();
}

}  // namespace

void GameController::startScoreMachine() {
    ZDebug::Log("Starting score machine");
    resetBossesSeen();
    const int topScore = EconomyController::playerTopScore();
    const int least = EnvironmentController::intForKey("minHighScoreForUINotification");
    if (playlist) {
        EconomyController::incremenTotalPlaySeconds(playlist->timer);
        // Flights of 10 seconds or less add to the total play time but send no analytics of their
        // end.
        if (playlist->timer > 10) playlist->endOfGameAnalytics();
    }
    EconomyController::incrementRoundsPerSession();
    PlatformSpecificCloudSave::instance().synchronise();
    for (const char* panel : {"BouncingBallController", "BallModeScorePanel"}) hidePanelIfThere(panel);

    if (isRecord()) newHighScore();
    // The special screens need a best score strictly above the configured least, and they are held
    // back until finalEndGamePanels has once run in this session.
    const bool deservesScreen = !isPlayerFirstRunOfSession && topScore > least;
    if (isBestScore() && deservesScreen) {
        gotGoodScore = true;
        // Outside Kio mode the high score screen takes over and the rest of this method is
        // skipped, the level celebration included. In Kio mode only a flag is set and the method
        // runs on.
        if (!ConfigurationController::KioMode()) return menuController->showHighScore();
        menuController->kioModeShowHighScore = true;
    }
    // The score is divided by goodScoreFactor and measured against the best. Were the factor 0.5,
    // a score of 500 would count as 1000 and so be good enough beside a best of 1000. The cast to
    // float keeps the fraction.
    const bool isGood = float(EconomyController::playerScore()) / goodScoreFactor >= float(topScore);
    // The flag check keeps a high score in Kio mode from being announced a second time as a good
    // score.
    if (isGood && !menuController->kioModeShowHighScore && deservesScreen) {
        ZDebug::Log("minHighScoreForImage: ", least);
        gotGoodScore = true;
        post("PlayerDidGetGoodScoreNotification");
        if (!ConfigurationController::KioMode()) return menuController->showGoodScore();
        menuController->kioModeShowGoodScore = true;
    }
    celebrateLevel(*this);
}

// The result tells the caller who finishes the run. On true the panel will call finalEndGamePanels
// itself, so the caller must not; on false the caller has to.
bool GameController::showLevelUpIfDue() {
    const Ref<VerticalProgressionController> pilots = findComponent<VerticalProgressionController>();
    if (!pilots || !pilots->shouldLevelUp()) return false;
    showPanelWithName("EndOfGame LevelUpPanel", 0.1f);  // it calls finalEndGamePanels when it leaves
    return true;
}

void GameController::newHighScore() {
    LeaderboardController::instance().setHighScore(EconomyController::playerScore());
    LeaderboardController::instance().setHighBallScore(EconomyController::playerTopBallScore());
    post("PlayerDidGetHighScoreNotification");
    ZDebug::Log("new high score: ", EconomyController::playerScore());
}

void GameController::finalEndGamePanels() {
    menuController->showMysteryBoxBanner(true);
    // From here on the session counts as having a finished run, which opens the way to the high
    // score and good score screens in startScoreMachine.
    isPlayerFirstRunOfSession = false;
    if (ConfigurationController::KioMode()) showPanelWithName("DeathPolaroidBanner", 0.5f);
}

void GameController::showGameOverWithOffers() { menuController->showGameOverWithOffers(); }

// --- Once more

void GameController::startContinue() {
    ZDebug::Log("startContinue!");
    showPanelWithName("GameTouchControlPanel");
    SoundController::playSoundEvent(playerContinueSoundEvent);
    post("PlayerShouldContinueNotification");
    post("ContinueWillStartNotification");
    startGameTerrain();
    playlist->continuePlaylist();
    // Flight time and coins are not reset as they are at the first touch, so the run adds to what
    // it had.
    showCountdownOnAway = playerIsActive = true;
    player->playerHealth->UpdateShieldVisuals();  // it was filled while nobody flew
    player->unbreakableForSeconds(kTimeToTakeOver);
    AnimationHelper::playAfterDelay(this, 0.1f, [this] {
        // The bar of a boss has the same place, and is only just on its way back in.
        const Ref<PanelMover> bossBar = interfacePanels->panelWithName("BossHealthBanner");
        // The quest bar returns only if scripts have left it enabled and no boss bar is active. A
        // boss bar that does not exist counts as not active.
        if (progressBarEnabled && !(bossBar && bossBar->object().isActive()))
            showPanelWithName("QuestProgressBanner", 0.35f);
    });
}

void GameController::startContinueFromPause() {
    startContinue();
    // This must follow startContinue. The flight is set up and marked active, yet update() counts
    // it as a pause and adds no flight time until the pause is lifted.
    gameIsPaused = true;
}

// --- The hangar

void GameController::showFitOutScreen() { showFitOutScreen(needsLoading); }

void GameController::showFitOutScreen(bool showLoading) {
    post("SpecialPanelsOverlayShouldHideNotification");
    // endRun must come before the pilot is chosen. It may end a trial and write the former pilot
    // back as the choice, and choosePilotOfNextRun then reads that choice. The other way round the
    // pilot on trial would stay for one more run.
    endRun();
    choosePilotOfNextRun();
    continuesAvailable = 1;
    hidePrizes();
    elapsedGameTime = 0;
    moveOutAllPanels();

    // Both ways into the hangar end with this. Once needsLoading is false, coming back without a
    // flight in between takes the short way, unless the player is dead.
    const auto arrive = [this] {
        menuController->runFitOut();
        needsLoading = false;
    };
    if (showLoading || player->isDead) {  // no wreck comes into the hangar
        showLoadingScreen();
        post("GameShouldLoadNotification");
        post("CharacterHeadShouldUpdate");
        // The steps are spaced out after the loading screen is asked for: open screens leave at
        // 0.1 seconds, the old objects are cleared at 0.4, and the hangar arrives with the restart
        // at 0.8. The clearing has to stay ahead of the restart, or it would take away what the
        // new game has set up.
        AnimationHelper::playAfterDelay(this, 0.1f, [] { leaveOpenScreens(); });
        AnimationHelper::playAfterDelay(this, 0.4f, [] { post("GameShouldClearNotification"); });
        AnimationHelper::playAfterDelay(this, 0.8f, [this, arrive] {
            post("TerrainLightsNeedUpdateNotification");
            logoMoverMoveToTop();
            arrive();
            post("GameShouldRestartNotification");
            post("ShowFitoutDidCompleteNotification");
        });
    } else {
        // The short way does everything at once and posts neither a clear nor a restart, since the
        // scene is kept.
        post("TerrainLightsNeedUpdateNotification");
        post("LogoShouldNotAnimateNotification");
        post("CharacterHeadShouldUpdate");
        arrive();
        if (logoMover) logoMover->moveInAtTop();
        post("ShowFitoutDidCompleteNotification");
    }
    // This runs at once on both ways and does not wait for the delayed steps of the loading.
    movePlayerToFitoutPosition();
    if (player->swapper) player->swapper->startAnimation();
}

void GameController::hidePrizes() {
    // Either machine may be missing, and is then passed over.
    for (const Ref<PrizeController>& machine : {*PrizeController::coinMachine, *PrizeController::goldenTicketMachine})
        if (machine) machine->hidePrizes();
}

void GameController::choosePilotOfNextRun() {
    currentCharacterKey = chosenPilot();
    checkForValidCharacterID();
    ZDebug::Log("checkRandomCharacters: currentCharacterKey = ", currentCharacterKey);
    checkRandomCharacters();
    ZDebug::Log("Have checkRandomCharacters: currentCharacterKey = ", currentCharacterKey);
    // An empty key is not stored, so the last head that was known stays on record.
    if (!currentCharacterKey.empty())
        EconomyController::setPlayerStringForKey("last loaded head key", currentCharacterKey);
    bootLog("setting head: " + currentCharacterKey);
}

// showFitOutScreen and ClearGame both end a run through here. A second call does not shorten a
// trial again, because decrementTryCharacter clears its flag when it reads it.
void GameController::endRun() {
    if (const Ref<DailyMissionController> daily = findComponent<DailyMissionController>())
        daily->EndCurrentDailyMission();
    EconomyController::resetRoundWallet();
    EconomyController::save();
    gotGoodScore = ignoreFirstInput = gameIsPaused = false;
    delayStartingPlaylist = false;
    decrementTryCharacter();
    gamePlaySpeed = normalSpeed;
}

void GameController::ClearGame() {
    ZDebug::Log("GameController.ClearGame()");
    endRun();
    moveOutAllPanels();
    // The clear and the restart keep the same distance as on the loading way of showFitOutScreen,
    // but no hangar is opened and no pilot chosen.
    AnimationHelper::playAfterDelay(this, 0.4f, [] { post("GameShouldClearNotification"); });
    AnimationHelper::playAfterDelay(this, 0.8f, [] { post("GameShouldRestartNotification"); });
}

// The counterpart of startGameTerrain: the direction is turned back, the terrain's loops stop and
// the hangar loop begins.
void GameController::movePlayerToFitoutPosition() {
    if (!terrain) terrain = findComponent<TerrainMachine>();
    if (terrain) {
        terrain->setMovementDirection(false);
        terrain->stopLoopSounds();
    }
    startFitoutLoopSound();
    post("PlayerShouldMoveToFitoutPosition");
}

void GameController::startFitoutLoopSound() {
    const Ref<SoundController> sounds = SoundController::instance();
    // A loop that already plays is kept, so repeated calls do not lay a second one over it.
    if (loopController || !sounds) return;
    loopController = sounds->playFitoutLoop();
    quietenPilots(-40);
}

void GameController::stopFitoutLoopSound() {
    if (loopController) loopController->stopSource();
    // The reference has to be cleared, or startFitoutLoopSound would take the loop for still
    // playing and never start it again.
    loopController = nullptr;
    quietenPilots(0);
}

void GameController::quietenPilots(float decibels) {
    const Ref<SoundController> sounds = SoundController::instance();
    if (sounds && sounds->library && sounds->library->charGroup)
        sounds->library->charGroup->setParameter("CharactersVolume", decibels);
}

void GameController::gameShouldClearNotification() {
    if (!enemyContainer) return;
    // The loop walks over a copy of the list, because returning an object to the pool may take it
    // out of the container while the loop is still running.
    for (SceneObject* child : std::vector(enemyContainer->children()))
        ObjectFactory::instance()->returnPooledObject(child);
}

// --- The player's pilot

static constexpr const char* kChosenPilotKey = "character selected";

std::string GameController::chosenPilot() { return EconomyController::playerStringForKey(kChosenPilotKey); }

// The stored choice and the current key are set together, so the new pilot counts at once and also
// after a restart from the saved data.
void GameController::choosePilot(const std::string& pilotId) {
    EconomyController::setPlayerStringForKey(kChosenPilotKey, pilotId);
    currentCharacterKey = pilotId;
}

// --- A pilot on trial

void GameController::tryCharacter(const std::string& pilotId) {
    // The pilot to go back to is noted only if the present choice is not itself on trial. Own A
    // and try B: A is noted. Try C while B is on trial: B is skipped and A stays. The check must
    // come before the trial key is overwritten.
    if (chosenPilot() != pilotOnTrial())
        EconomyController::setPlayerStringForKey("previousToTryCharacter", chosenPilot());
    EconomyController::setPlayerStringForKey("currentTryCharacterKey", pilotId);
    EconomyController::setPlayerIntForKey("tryCharacterCountdown", 3);
    choosePilot(pilotId);
    trialFlightIsOver = true;  // the way back from the choice counts, too
}

void GameController::decrementTryCharacter() {
    // Reading the flag also clears it, so each flight counts once, however often endRun is called
    // before the next.
    const bool counts = std::exchange(*trialFlightIsOver, false);
    const std::string onTrial = pilotOnTrial();
    if (onTrial.empty() || lowered(onTrial) == "none") return;
    // If the player has chosen somebody else or owns the pilot for good, the trial ends and the
    // choice is left as it is.
    if (onTrial != chosenPilot() || EconomyController::itemIsPermanentlyUnlocked(onTrial))
        EconomyController::setPlayerStringForKey("currentTryCharacterKey", "none");
    else if (counts && EconomyController::incrementPlayerIntForKey("tryCharacterCountdown", -1) < 0)
        resetTryCharacter();
}

// Only the stored choice changes here. currentCharacterKey follows when choosePilotOfNextRun reads
// the choice.
void GameController::resetTryCharacter() {
    const std::string before = EconomyController::playerStringForKey("previousToTryCharacter");
    EconomyController::setPlayerStringForKey(kChosenPilotKey, before);
    EconomyController::setPlayerStringForKey("currentTryCharacterKey", "none");
}

// --- Away and back

void GameController::applicationPaused(bool paused) {
    // A pause reported before the first frame is taken as no pause. The line after it drops a
    // message that repeats the last known state, so saving and session counting happen once per
    // change.
    if (Time::frame == 0) paused = false;
    if (std::exchange(lastKnownPauseState, paused) == paused) return;
    post("AppLostFocus");
    if (paused) {
        EconomyController::save();
        EconomyController::instance()->saveLocalEconomicState();  // the end of this frame may never come
        return PlatformSpecificCloudSave::instance().saveToCloud();
    }
    startOfSessionAnalytics();
    // A player who never closes the game plays on a row of days all the same.
    if (hasBooted) EconomyController::instance()->daysInARowCalendar->calculateCalendar();
    // A pause the player made stays a pause without a countdown. A flight that was interrupted
    // stays paused behind the countdown. Anywhere else the game simply goes on and the network is
    // checked.
    if (pausedByPlayer) {
        gameIsPaused = true;
    } else if (showCountdownOnAway) {
        gameIsPaused = true;
        showPanelWithName("ThreeTwoOneCountdown");
    } else {
        gameIsPaused = false;
        checkInternet();
    }
}

// Each return to the app counts as a new session once the game has booted: the session count grows
// and the counters kept per session go back to 0.
void GameController::startOfSessionAnalytics() {
    if (!hasBooted) return;
    EconomyController::incrementPlayerIntForKey("playerSessionCount", 1);
    for (const char* counter : {"playerSessionAdCount", "playerSessionRoundCount", "playerContinuePurchasedCount",
                                "playerContinueWithAdCount", "playerBoostPurchasedCount", "playerBoostWithAdCount",
                                "playerMysteryBoxPurchasedCount"})
        EconomyController::setPlayerIntForKey(counter, 0);
}

// --- Buttons

void GameController::showOptionsMenu() { menuController->showOptions(); }

void GameController::shareSuppliedPolaroid(const SharePolariod& photo) {
    shareControllerInstance->shareThisImage(photo);
}

void GameController::showDebugStatus() {
    moveOutAllPanels();
    CommandDispatch::run("debugStatus");
}

/// Nothing casts a real one: they are pictures that lie below what flies.
void GameController::deactivateShadows() {
    DropShadow::switchAllOff();
    if (terrain) terrain->allowsShadows = false;
    // This reaches the enemies that are in the world now; those without a shadow are passed over.
    for (EnemyController* enemy : World::current().findAll<EnemyController>())
        if (enemy->shadow) enemy->shadow->setActive(false);
}

void GameController::hookScript(const std::string& scriptName) {
    ZDebug::Log("HOOK SCRIPT!!! ", scriptName);
    CommandDispatch::run(scriptName);
}

void GameController::unlockAllButtonWasPressed() {
    EconomyController::incrementWallet(10000);
    EconomyController::unlockEverything();
}

}  // namespace game
