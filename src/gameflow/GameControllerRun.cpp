// A run: from the first touch to the hangar.
#include "config/CommandDispatch.h"
#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "config/LootDropTableController.h"
#include "engine/core/Text.h"
#include "engine/sound/MixerGroup.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/ObjectFactory.h"
#include "gameflow/GameController.h"
#include "gameflow/ObjectiveController.h"
#include "gameflow/PlaylistController.h"
#include "player/PlayerController.h"
#include "player/TimeCat.h"
#include "player/UpgradeController.h"
#include "screens/LogoMover.h"
#include "services/LeaderboardController.h"
#include "services/ShareController.h"
#include "store/EconomyController.h"
#include "ui/ControllerSupportManager.h"
#include "ui/MenuController.h"
#include "ui/PanelHelper.h"
#include "ui/PanelMover.h"
#include "world/AudioSourceController.h"
#include "world/ModelSwapAnimation.h"
#include "world/SoundController.h"
#include "world/SoundLibrary.h"
#include "world/TerrainMachine.h"

namespace game {

namespace {

void post(const char* name) { NotificationServer::instance().postNotification(name); }
void resetBossesSeen() { LootDropTableController::instance().resetBossesSeen(); }

}  // namespace

void GameController::update() {
    if (playerIsActive && !gameIsPaused) elapsedGameTime += Time::delta;
}

// --- The start

void GameController::firstPlayerInputNotification() {
    ZDebug::Log("FIRST PLAYER INPUT NOTIFICATION");
    AnimationHelper::playOnNextFrame(this, [this] {
        if (!upgradeController) upgradeController = findComponent<UpgradeController>();
        if (upgradeController) upgradeController->resetUpgrade();
    });
    menuController->swapTopScoreForScore();
    if (ignoreFirstInput) return;  // the tutorial runs already

    playerIsActive = progressBarEnabled = true;
    logoMoverMoveOut();
    highScoreAtBegin = EconomyController::playerTopScore();
    highBallScoreAtBegin = EconomyController::playerTopBallScore();
    hideFitOutScreen();
    showPanelWithName("PauseButtonPanel", 1);
    startGameTerrain();
    TimeCat::currentTimeFactor = 1;
    elapsedGameTime = 0;
    if (!*delayStartingPlaylist) {
        if (!playlist) playlist = findComponent<PlaylistController>();
        playlist->startMainPlaylist();
        post("PlaylistShouldRestartNotification");
    }
    needsLoading = showCountdownOnAway = true;
    SoundController::playSoundEvent(SoundEventType::engineStart);
    showProgressBanner(0.5f);
    if (ConfigurationController::KioMode()) {
        const Ref<ControllerSupportManager> controls = ControllerSupportManager::instance();
        if (controls && controls->fireIsReversed())
            AnimationHelper::playAfterDelay(this, controls->autoFireStartDelay, [this] { player->touchDown(); });
    }
    setCullPositions();
    getCoinsInGame = 0;
}

void GameController::hideFitOutScreen() {
    for (const char* panel : {"FitoutMiddleButtons", "FitoutBottomButtons", "FingerAnimation", "DevBuildPanel", "FitoutTopButtons"})
        if (interfacePanels->panelWithName(panel)) hidePanelWithName(panel);
}

void GameController::startGameTerrain() {
    if (!terrain) terrain = findComponent<TerrainMachine>();
    stopFitoutLoopSound();
    if (!terrain) return;
    terrain->setMovementDirection(true);
    terrain->startLoopSounds();
}

// --- The end

void GameController::playerDidDie() {
    hidePanelWithName("PauseButtonPanel");
    EconomyController::save();
    showCountdownOnAway = playerIsActive = false;
    menuController->showNewOffers = true;
    ++gameDeathSessionCount;
    stopAll();
    post("GameOverNotification");

    const bool stillInTutorial = shouldShowTutorial();
    if (stillInTutorial) continuesAvailable = 1;
    if (const auto goal = findComponent<ObjectiveController>(); goal && goal->currentObjective)
        return playerDidDieInDailyMission();
    if (continuesAvailable <= 0 || ConfigurationController::KioMode()) return gameOver();
    if (!stillInTutorial) --continuesAvailable;
    AnimationHelper::playAfterDelay(this, EnvironmentController::floatForKey("game over continue wait time"), [this, stillInTutorial] {
        if (stillInTutorial || EconomyController::playerScore() >= EnvironmentController::intForKey("minimum score for continue"))
            menuController->showContinue(stillInTutorial);
        else
            gameOver();
    });
}

void GameController::gameOver() {
    startScoreMachine();
    resetBossesSeen();
}

void GameController::startScoreMachine() {
    ZDebug::Log("Starting score machine");
    resetBossesSeen();
    const int topScore = EconomyController::playerTopScore(), topBallScore = EconomyController::playerTopBallScore();
    const int least = EnvironmentController::intForKey("minHighScoreForUINotification");
    if (playlist) {
        EconomyController::incremenTotalPlaySeconds(playlist->timer);
        if (playlist->timer > 10) playlist->endOfGameAnalytics();
    }
    EconomyController::incrementRoundsPerSession();

    if (highBallScoreAtBegin < topBallScore) newHighScore();
    const bool deservesScreen = !isPlayerFirstRunOfSession && topScore > least;
    if (highScoreAtBegin < topScore) {
        newHighScore();
        if (deservesScreen) {
            gotGoodScore = true;
            if (!ConfigurationController::KioMode()) return menuController->showHighScore();
            menuController->kioModeShowHighScore = true;
        }
    }
    const bool isGood = float(EconomyController::playerScore()) / goodScoreFactor >= float(topScore);
    if (isGood && !menuController->kioModeShowHighScore && deservesScreen) {
        ZDebug::Log("minHighScoreForImage: " + std::to_string(least));
        gotGoodScore = true;
        post("PlayerDidGetGoodScoreNotification");
        if (!ConfigurationController::KioMode()) return menuController->showGoodScore();
        menuController->kioModeShowGoodScore = true;
    }
    finalEndGamePanels();
}

void GameController::newHighScore() {
    LeaderboardController::instance().setHighScore(EconomyController::playerScore());
    LeaderboardController::instance().setHighBallScore(EconomyController::playerTopBallScore());
    post("PlayerDidGetHighScoreNotification");
    ZDebug::Log("new high score: " + std::to_string(EconomyController::playerScore()));
}

void GameController::finalEndGamePanels() {
    menuController->showMysteryBoxBanner(true);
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
    showCountdownOnAway = playerIsActive = true;
    player->unbreakableForSeconds(4.5f);
    AnimationHelper::playAfterDelay(this, 0.1f, [this] {
        if (progressBarEnabled && !interfacePanels->panelIsShowing("BossHealthBanner")) showPanelWithName("QuestProgressBanner", 0.35f);
    });
}

void GameController::startContinueFromPause() {
    startContinue();
    gameIsPaused = true;
}

// --- The hangar

void GameController::showFitOutScreen() { showFitOutScreen(needsLoading); }

void GameController::showFitOutScreen(bool showLoading) {
    post("SpecialPanelsOverlayShouldHideNotification");
    endRun();
    currentCharacterKey = EconomyController::playerStringForKey("character selected");
    checkForValidCharacterID();
    ZDebug::Log("checkRandomCharacters: currentCharacterKey = " + currentCharacterKey);
    checkRandomCharacters();
    ZDebug::Log("Have checkRandomCharacters: currentCharacterKey = " + currentCharacterKey);
    if (!currentCharacterKey.empty()) EconomyController::setPlayerStringForKey("last loaded head key", currentCharacterKey);
    continuesAvailable = 1;
    elapsedGameTime = 0;
    moveOutAllPanels();

    const auto arrive = [this] {
        menuController->runFitOut();
        needsLoading = false;
    };
    if (showLoading) {
        showLoadingScreen();
        post("GameShouldLoadNotification");
        post("CharacterHeadShouldUpdate");
        AnimationHelper::playAfterDelay(this, 0.1f, [this] { moveOutAllPanels(); });
        AnimationHelper::playAfterDelay(this, 0.4f, [] { post("GameShouldClearNotification"); });
        AnimationHelper::playAfterDelay(this, 0.8f, [this, arrive] {
            post("TerrainLightsNeedUpdateNotification");
            logoMoverMoveToTop();
            arrive();
            post("GameShouldRestartNotification");
            post("ShowFitoutDidCompleteNotification");
        });
    } else {
        post("TerrainLightsNeedUpdateNotification");
        post("LogoShouldNotAnimateNotification");
        post("CharacterHeadShouldUpdate");
        arrive();
        if (logoMover) logoMover->moveInAtTop();
        post("ShowFitoutDidCompleteNotification");
    }
    movePlayerToFitoutPosition();
    if (player->swapper) player->swapper->startAnimation();
}

void GameController::endRun() {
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
    AnimationHelper::playAfterDelay(this, 0.4f, [] { post("GameShouldClearNotification"); });
    AnimationHelper::playAfterDelay(this, 0.8f, [] { post("GameShouldRestartNotification"); });
}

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
    if (loopController || !sounds) return;
    loopController = sounds->playFitoutLoop();
    quietenPilots(-40);
}

void GameController::stopFitoutLoopSound() {
    if (loopController) loopController->stopSource();
    loopController = nullptr;
    quietenPilots(0);
}

void GameController::quietenPilots(float decibels) {
    const Ref<SoundController> sounds = SoundController::instance();
    if (sounds && sounds->library && sounds->library->charGroup) sounds->library->charGroup->setParameter("CharactersVolume", decibels);
}

void GameController::gameShouldClearNotification() {
    if (!enemyContainer) return;
    for (SceneObject* child : std::vector(enemyContainer->children())) ObjectFactory::instance()->returnPooledObject(child);
}

// --- A pilot on trial

void GameController::tryCharacter(const std::string& pilotId) {
    EconomyController::setPlayerStringForKey("previousToTryCharacter", EconomyController::playerStringForKey("character selected"));
    EconomyController::setPlayerStringForKey("currentTryCharacterKey", pilotId);
    EconomyController::setPlayerStringForKey("character selected", pilotId);
    EconomyController::setPlayerIntForKey("tryCharacterCountdown", 3);
    currentCharacterKey = pilotId;
}

void GameController::decrementTryCharacter() {
    const std::string onTrial = EconomyController::playerStringForKey("currentTryCharacterKey");
    if (onTrial.empty() || lowered(onTrial) == "none") return;
    if (onTrial != currentCharacterKey)
        EconomyController::setPlayerStringForKey("currentTryCharacterKey", "none");
    else if (EconomyController::incrementPlayerIntForKey("tryCharacterCountdown", -1) < 0)
        resetTryCharacter();
}

void GameController::resetTryCharacter() {
    EconomyController::setPlayerStringForKey("character selected", EconomyController::playerStringForKey("previousToTryCharacter"));
    EconomyController::setPlayerStringForKey("currentTryCharacterKey", "none");
}

// --- Away and back

void GameController::applicationPaused(bool paused) {
    if (Time::frame == 0) paused = false;
    if (std::exchange(lastKnownPauseState, paused) == paused) return;
    post("AppLostFocus");
    if (paused) return EconomyController::save();
    startOfSessionAnalytics();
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

void GameController::startOfSessionAnalytics() {
    if (!hasBooted) return;
    EconomyController::incrementPlayerIntForKey("playerSessionCount", 1);
    for (const char* counter : {"playerSessionAdCount", "playerSessionRoundCount", "playerContinuePurchasedCount", "playerContinueWithAdCount",
                                "playerBoostPurchasedCount", "playerBoostWithAdCount", "playerMysteryBoxPurchasedCount"})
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

void GameController::hookScript(const std::string& scriptName) {
    ZDebug::Log("HOOK SCRIPT!!! " + scriptName);
    CommandDispatch::run(scriptName);
}

void GameController::unlockAllButtonWasPressed() {
    EconomyController::incrementWallet(10000);
    EconomyController::unlockEverything();
}

}  // namespace game
