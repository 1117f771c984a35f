/*
 * Boots the game in stages, then leads the player into the hangar or the tutorial. From start()
 * on, each stage launches the next by a callback, a routine or a direct call, often a frame later,
 * so that controllers are ready before they are used. After postBootStep3() the chain pauses until
 * the carousel reports that it is done; configDidComplete() then settles the pilot and calls
 * startGame(). Progress through the tutorial is kept in the player store, so it outlasts the
 * program, while the flags for pause, loading and activity live in the controller.
 */
#include "gameflow/GameController.h"

#include <utility>

#include "config/CommandDispatch.h"
#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "config/SharedCommands.h"
#include "devtools/autoplay/GameAutoplayer.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/services/RemoteSettings.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/SingletonNode.h"
#include "foundation/debug/Gizmos.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/device/DownloadHelper.h"
#include "foundation/pools/ObjectFactory.h"
#include "gameflow/UnknownNames.h"
#include "gameflow/playlist/PlaylistController.h"
#include "player/Health.h"
#include "player/PlayerController.h"
#include "progression/achievements/AchievementController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "screens/carousel/CharacterSelectionController.h"
#include "screens/hangar/LogoMover.h"
#include "services/adverts/AdNetworkController.h"
#include "services/cloud/PlatformSpecificCloudSave.h"
#include "services/sharing/ShareController.h"
#include "services/sharing/SharePolariod.h"
#include "store/CloudTime.h"
#include "store/EconomyController.h"
#include "store/KnownItems.h"
#include "store/StartTime.h"
#include "ui/display/VideoOptions.h"
#include "ui/language/LocalizationController.h"
#include "ui/menus/MenuController.h"
#include "ui/panels/PanelHelper.h"
#include "world/sound/SoundController.h"
#include "world/terrain/TerrainMachine.h"

namespace game {

COMPONENT(GameController) {
    FIELD(powerups);
    FIELD(autoPlayer);
    FIELD(specials);
    FIELD(buildTimeConfigObject);
    FIELD(menuController);
    FIELD(prizes);
    FIELD(bootstrapObjects);
    FIELD(logoMover);
    FIELD(shareControllerBlueprint);
    FIELD(playerTarget);
    FIELD(player);
    FIELD(gameUIRect);
    FIELD(interfacePanels);
    FIELD(enemyContainer);
    FIELD(bossAnchor);
    FIELD(walletAnchor);
    FIELD(objectiveCounterAnchor);
    FIELD(enemyColliderWaypointAnchor);
    FIELD(upperCullingTransform);
    FIELD(lowerCullingTransform);
    FIELD(rightCullingTransform);
    FIELD(leftCullingTransform);
    FIELD(mainCamera);
    FIELD(slotItemController);
    FIELD(freeGiftDisplay);
    FIELD(terrain);
    FIELD(playlist);
    FIELD(upgradeController);
    FIELD(timeScaleCountType);
    FIELD(countVsTimeScale);
    FIELD(normalSpeed);
    FIELD(accelerationModSpeedFactor);
    FIELD(proModeTimeScale);
    FIELD(goodScoreFactor);
    FIELD(playerContinueSoundEvent);
    FIELD(canShootBackstop);
    FIELD(debugBoot);
    FRAME_ORDER(100);  // starts when everybody else has
    MESSAGE(applicationPaused);
    MESSAGE(restartTutorial);
    MESSAGE(hideTutorialInputIntro);
    MESSAGE(gameOver);
    MESSAGE(startScoreMachine);
    MESSAGE(finalEndGamePanels);
    MESSAGE(startContinue);
    MESSAGE(startContinueFromPause);
    ANSWER(showFitOutScreen, self.showFitOutScreen());
    MESSAGE(ClearGame);
    MESSAGE(showOptionsMenu);
    ANSWER(shareSuppliedPolaroid, self.shareSuppliedPolaroid(*argument.as<SharePolariod>()));
    MESSAGE(showDebugStatus);
    MESSAGE(deactivateShadows);
    MESSAGE(unlockAllButtonWasPressed);
    MESSAGE(hookScript);
    MESSAGE(moveOutAllPanels);
    MESSAGE(checkInternet);
    MESSAGE(clearAdCache);
}

namespace {

constexpr int kObjectsPerFrame = 4;
// An upper limit for the wait: at 60 frames a second, 600 frames are ten seconds.
constexpr int kFramesForTheStore = 600;

// The variable exists only for its initialiser, which gives ObjectFactory its function while
// globals are being set up. The function looks for the controller on each call and answers false
// when there is none.
[[maybe_unused]] const auto forTheFactory = ObjectFactory::playerIsActive = [] {
    const Ref<GameController> game = GameController::instance();
    return game && game->playerIsActive;
};

void chooseRandomLanguage() {
    const Ref<LocalizationController> texts = LocalizationController::instance();
    if (!texts || texts->supportedLanguages.empty()) return;
    // The size is the upper bound, so range() must leave it out: with 5 languages the index runs
    // from 0 to 4. The test above keeps an empty list from getting this far.
    const int index = Random::range(0, int(texts->supportedLanguages.size()));
    const SystemLanguage language = texts->supportedLanguages[std::size_t(index)];
    ZDebug::Log("[GAMECONTROL] force random language index: ", index);
    ZDebug::Log("[GAMECONTROL] force random language: ", nameOf(language));
    texts->setLanguage(language);
}

}  // namespace

// --- The stages of the boot, in their order

void GameController::start() {
    Gizmos::current().showAsUsual();
    if (!interfacePanels) return;  // a scene for trying out a part of the game
    gameIsPaused = pausedByPlayer = false;
    needsLoading = true;
    ZDebug::SetLogFormat(LogFormat::Timestamped);
    menuController = findComponent<MenuController>();
    if (menuController) detail::menuRoot() = menuController->object();
    if (!terrain) terrain = findComponent<TerrainMachine>();
    bootLog("starting game...");
    interfacePanels->bootstrap();
    showPanelWithName("PregameLoadScreen");
    // Even if the configuration arrives at once, finishStarting() puts bootstrap() off to the next
    // frame, so the rest of this method comes first.
    loadConfigs();
    checkInternet();  // the settings say where to look
    logoMoverGoToCenter();
}

void GameController::bootLog(const std::string& text) const {
    if (debugBoot) ZDebug::Log("[GAMECONTROL] ", text);
}

void GameController::loadConfigs() {
    bootLog("loading build time config ...");
    if (buildTimeConfigObject) buildTimeConfigObject->send("bootstrap");
    // The boot goes on only from this callback. The texts are configured before finishStarting(),
    // so later stages find them loaded.
    ConfigurationController::instance()->getLatestConfigFromCloud([this] {
        if (const Ref<LocalizationController> texts = LocalizationController::instance()) texts->loadConfiguration();
        finishStarting();
    });
}

void GameController::finishStarting() {
    enemyContainer = World::current().withTag("enemyContainer");
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(&object(), "NotEnoughCoinsNotification", [this] { showPanelWithName("GetMoreCoinsPanel"); });
    server.addObserver(*this, "GameShouldClearNotification", &GameController::gameShouldClearNotification);
    server.addObserver(*this, "FirstPlayerInputNotification", &GameController::firstPlayerInputNotification);
    server.addObserver(*this, "ProModePreferencesDidChangeNotification", &GameController::proModeDidChange);
    // Both flags change together, so a pause announced this way counts as the player's own.
    server.addObserver(&object(), "PauseGameNotification", [this] { gameIsPaused = pausedByPlayer = true; });
    server.addObserver(&object(), "UnpauseGameNotification", [this] { gameIsPaused = pausedByPlayer = false; });
    AnimationHelper::playOnNextFrame(this, [this] { bootstrap(); });
}

void GameController::bootstrap() {
    // Has to happen before postBoot() registers the commands; clearing any later would throw them
    // away again.
    CommandDispatch::dispatcher().clearCommandRegistry();
    ZDebug::Log("[GAMECONTROL] preboot complete, bootstrapping...");
    run(bootstrapTimeSpacer());
}

Routine GameController::bootstrapTimeSpacer() {
    // Counts by index and asks for the size each time, because the list may change while the
    // routine is suspended, which would invalidate an iterator.
    for (std::size_t i = 0; i < bootstrapObjects.size(); ++i) {
        if (const Ref<SceneObject> each = bootstrapObjects[i]) {
            ZDebug::Log("[GAMECONTROL] bootstrap: ", each->name);
            each->send("bootstrap");
        }
        // With 10 entries it pauses after the 4th and the 8th, so the work is spread over three
        // frames. Empty entries count too.
        if ((i + 1) % kObjectsPerFrame == 0) co_await nextFrame();
    }
    // Started only after the last object has received its message, as the player store may be
    // among those objects.
    run(checkForEconomyCompletion());
}

Routine GameController::checkForEconomyCompletion() {
    const Ref<EconomyController> economy = EconomyController::instance();
    // Looks once a frame and waits for at least one. A missing store controller is treated like
    // one that never finishes: the full count passes, then the boot goes on.
    for (int frame = 0; frame < kFramesForTheStore; ++frame) {
        co_await nextFrame();
        if (economy && economy->economyControllerHasFinishedBooting()) {
            postBoot();
            // Without this the loop would go on and postBoot() would run again.
            co_return;
        }
    }
    // The player must not wait for a cloud that never answers.
    engine::log::error("[GAMECONTROL] the player store did not finish loading; going on without the cloud");
    postBoot();
}

void GameController::postBoot() {
    // Both sets of commands must be registered before the script runs on the next frame, or its
    // words would be unknown.
    SharedCommands::registerSharedCommands();
    registerGameControlCommands();
    ZDebug::Log("[GAMECONTROL] running bootstrap config script...");
    AnimationHelper::playOnNextFrame(this, [this] {
        CommandDispatch::run("bootstrap");
        // Called after the script, since the settings read from here on may come from it.
        postBootStep2();
    });
}

void GameController::postBootStep2() {
    ZDebug::Log("[GAMECONTROL] starting ad networks..");
    if (const auto achievements = findComponent<AchievementController>()) achievements->InitializeAchievements();
    std::vector<std::string> timeServers;
    for (const char* key : {"CloudTimeNTPServer1", "CloudTimeNTPServer2", "CloudTimeNTPServer3"})
        timeServers.push_back(EnvironmentController::stringForKey(key));
    CloudTime::Bootstrap(timeServers, EnvironmentController::stringForKey("CloudTimeHTTPFallbackEndpoint"));
    AdNetworkController::instance().bootstrap();
    if (buildTimeConfigObject) buildTimeConfigObject->send("bootstrapDidComplete");
    // Registered before the objects receive "bootstrapDidComplete", so that a carousel that
    // finishes in reply is heard. This notification is what moves the boot on to
    // configDidComplete().
    NotificationServer::instance().addObserver(*this, "spaceOutCharacterHeadBuildingDidComplete",
                                               &GameController::caroselDidFinish);
    AnimationHelper::playOnNextFrame(this, [this] {
        // Goes through a copy, so an object may change bootstrapObjects while it handles the
        // message without upsetting the loop.
        for (const Ref<SceneObject>& each : std::vector(bootstrapObjects))
            if (each) each->send("bootstrapDidComplete");
        postBootStep3();
    });
}

void GameController::postBootStep3() {
    if (shareControllerBlueprint) {
        // The blueprint must carry a ShareController, which is used right away without a test.
        shareControllerInstance = instantiate(*shareControllerBlueprint).component<ShareController>();
        shareControllerInstance->bootstrap();
    }
    if (const Ref<LocalizationController> texts = LocalizationController::instance()) texts->checkForPatch();
    post("BootstrapDidCompleteNotification");
    EconomyController::incrementPlayerIntForKey("playerGameLoadCount", 1);
    proModeDidChange();
    adjustAllCameras();
    PlatformSpecificCloudSave& cloud = PlatformSpecificCloudSave::instance();
    // The action runs first and loadedFromCloud is set afterwards, so the action still sees the
    // former value.
    if (cloud.cloudDidUpdateAction) cloud.cloudDidUpdateAction();
    cloud.loadedFromCloud = true;
    // The address must be set before refresh(), which fetches from it.
    engine::remoteSettings().address = EnvironmentController::stringForKey("remoteSettingsURL");
    engine::remoteSettings().refresh();
    setCullPositions();
    VideoOptions::BootApplyVideoPrefs();
}

void GameController::caroselDidFinish() {
    // The carousel may report more than once; hasBooted makes sure that only the first report
    // starts the game.
    if (!hasBooted) configDidComplete();
}

void GameController::configDidComplete() {
    bootLog("clearing load screen, starting game.");
    post("GameWillBeginNotification");
    checkForAutoplay();
    if (isDemoBuild()) setUpDemo();
    // Later choices win over earlier ones: a "pilot" setting replaces the forced random pilot, and
    // only then is the outcome read into currentCharacterKey.
    if (EnvironmentController::boolForKey("forceRandomCharacterAtStart")) choosePilot(kRandomPilot);
    if (const std::string pilot = EnvironmentController::stringForKey("pilot"); !pilot.empty()) choosePilot(pilot);
    currentCharacterKey = chosenPilot();
    checkForValidCharacterID();
    checkRandomCharacters();
    bootLog("current character: " + currentCharacterKey);
    if (EnvironmentController::boolForKey("forceRandomLanguageAtStart")) chooseRandomLanguage();
    bootLog("posting: GameShouldLoadNotification");
    post("GameShouldLoadNotification");
    post("CharacterHeadShouldUpdate");
    reportUnknownNames();
    // Set before startGame(), so a carousel report caused by the start does not begin the whole
    // stage again.
    hasBooted = true;
    startGame();
    hidePanelWithName("PregameLoadScreen");
}

void GameController::checkForAutoplay() {
    const bool isWanted = EnvironmentController::boolForKey("startAutoPlayerAutomatically");
    bootLog("check for autoplay: " + trueOrFalse(isWanted));
    if (!isWanted || !autoPlayer) return;
    bootLog("Start Autoplayer");
    autoPlayer->startAutoplayer();
}

void GameController::setUpDemo() {
    ZDebug::Log("demo special cases");
    // Runs before startGame(), which therefore finds the tutorial already seen and goes straight
    // to the hangar.
    EconomyController::setPlayerFlagForKey("hasSeenTutorial", true);
    EconomyController::setPlayerIntForKey("numberOfTutorialPanelsSeen", 100);
    EconomyController::incrementWallet(500);
    EconomyController::unlockEverything();
}

namespace {

// The first key marks a tutorial repeated by a player who had finished it before; the second keeps
// the number of panels seen until then. restartTutorial() writes both, and
// forgetRepeatedTutorial() uses them to restore the former state.
constexpr const char *kRepeatsTutorial = "repeatsTutorial", *kPanelsBefore = "tutorialPanelsBeforeRepeat";

/// A player who has left it in the middle need not go through it again to reach the hangar, and loses its shield.
void forgetRepeatedTutorial() {
    // Someone in the tutorial for the first time has no such mark, so leaving midway still leads
    // back to it.
    if (!EconomyController::playerFlagForKey(kRepeatsTutorial)) return;
    GameController::instance()->player->playerHealth->maxShield = 0;
    EconomyController::setPlayerFlagForKey(kRepeatsTutorial, false);
    EconomyController::setPlayerFlagForKey("hasSeenTutorial", true);
    // startTutorial() has set the count to 0; if it was 7 before the repeat, it becomes 7 again.
    EconomyController::setPlayerIntForKey("numberOfTutorialPanelsSeen",
                                          EconomyController::playerIntForKey(kPanelsBefore));
}

}  // namespace

void GameController::startGame() {
    // Must come before shouldShowTutorial(). A repeat that was broken off leaves "hasSeenTutorial"
    // false, which would send the player through the lessons once more.
    forgetRepeatedTutorial();
    // In an exhibition a crash in the tutorial leads to the hangar.
    NotificationServer::instance().addObserver(&object(), "ShowFitoutDidCompleteNotification",
                                               [] { forgetRepeatedTutorial(); });
    if (shouldShowTutorial()) {
        bootLog("Starting Tutorial!");
        return startTutorial();
    }
    AnimationHelper::playAfterDelay(this, 0.1f, [this] {
        bootLog("rebuild playlist.");
        post("GameShouldClearNotification");
        bootLog("rebuild playlist complete.");
    });
    // The later delay keeps the order: the clearing at 0.1 seconds is over before the restart at
    // 0.2. startTutorial() does the same with 0.4 and 0.8.
    AnimationHelper::playAfterDelay(this, 0.2f, [this] {
        bootLog("moving player into fitout position");
        logoMoverMoveToTop();
        movePlayerToFitoutPosition();
        menuController->runFitOut();
        post("ProModePreferencesDidChangeNotification");
        post("GameShouldRestartNotification");
        needsLoading = false;
    });
}

// --- The tutorial

bool GameController::shouldShowTutorial() { return !EconomyController::playerFlagForKey("hasSeenTutorial"); }

void GameController::startTutorial() {
    NotificationServer& server = NotificationServer::instance();
    server.removeObserver(&object(), "TutorialDidCompleteNotification");  // of a tutorial that was not finished
    server.addObserver(*this, "TutorialDidCompleteNotification", &GameController::tutorialDidComplete);
    // Wipes the record of an earlier tutorial, which is why restartTutorial() has to save it
    // beforehand.
    EconomyController::setPlayerFlagForKey("hasSeenTutorial", false);
    EconomyController::setPlayerIntForKey("numberOfTutorialPanelsSeen", 0);
    storeStartTime("time_game_first_started");
    ignoreFirstInput = playerIsActive = progressBarEnabled = true;
    gamePlaySpeed = normalSpeed;
    // No continues during the lessons; tutorialDidComplete() grants the first one.
    continuesAvailable = 0;
    player->playerHealth->maxShield = 2;  // for the lessons; an earlier flight has taken it away
    rememberBestScores();
    AnimationHelper::playAfterDelay(this, 0.4f, [] { post("GameShouldClearNotification"); });
    AnimationHelper::playAfterDelay(this, 0.8f, [this] {
        logoMoverMoveOut();
        post("GameShouldRestartNotification");
        post("TutorialWillStartNotification");
        startGameTerrain();
        // On a PC the introduction to the controls comes first, and hideTutorialInputIntro()
        // starts the playlist when it is dismissed. Elsewhere the playlist starts at once.
        if (EnvironmentController::isPCversion())
            showTutorialInputIntro();
        else
            startTutorialPlaylist();
    });
}

void GameController::showTutorialInputIntro() {
    showPanelWithName("TutorialInputIntroPanel", 0.01f);
    showPanelWithName("PinkBackdrop", 0.1f);
}

void GameController::hideTutorialInputIntro() {
    hidePanelWithName("TutorialInputIntroPanel");
    hidePanelWithName("PinkBackdrop");
    startTutorialPlaylist();
}

void GameController::startTutorialPlaylist() {
    menuController->showGameHUD(false);
    menuController->swapTopScoreForScore();  // usually the first touch of a flight does this
    showPanelWithName("PauseButtonPanel", 1);
    // Looked up only if the scene has not supplied one; an assigned playlist is kept.
    if (!playlist) playlist = findComponent<PlaylistController>();
    playlist->startTutorial();
    needsLoading = showCountdownOnAway = true;
    SoundController::playSoundEvent(SoundEventType::engineStart);
    showProgressBanner(4.5f);
}

void GameController::showProgressBanner(float delay) {
    AnimationHelper::playAfterDelay(this, 0.1f, [this, delay] {
        // The flag is read after the 0.1 seconds, so switching the progress bar off in the
        // meantime still prevents the banner. The caller's delay is handed on to the panel and
        // comes on top.
        if (progressBarEnabled) showPanelWithName("QuestProgressBanner", delay);
    });
}

void GameController::tutorialDidComplete() {
    // Stops listening first, so that another notification cannot grant the shield and the continue
    // again.
    NotificationServer::instance().removeObserver(&object(), "TutorialDidCompleteNotification");
    EconomyController::setPlayerFlagForKey("hasSeenTutorial", true);
    // The repeat has been finished, so forgetRepeatedTutorial() must no longer put the old panel
    // count back.
    EconomyController::setPlayerFlagForKey(kRepeatsTutorial, false);
    player->playerHealth->maxShield = 0;  // the shield of the lessons takes one more hit, and does not grow back
    player->playerHealth->shield = 1;
    player->playerHealth->UpdateShieldVisuals();
    continuesAvailable = 1;  // from here on it is a flight like any other
    showPanelWithName("QuestProgressBanner", 0.5f);
    // Saved last, so that the flags set above are part of it.
    EconomyController::save();
}

void GameController::restartTutorial() {
    // True only for a player who has finished the tutorial. Restarting in the middle of a repeat
    // skips this, because the flag is false by then, and so the count saved the first time is not
    // overwritten with a partial one.
    if (!shouldShowTutorial()) {
        EconomyController::setPlayerFlagForKey(kRepeatsTutorial, true);
        EconomyController::setPlayerIntForKey(kPanelsBefore,
                                              EconomyController::playerIntForKey("numberOfTutorialPanelsSeen"));
    }
    moveOutAllPanels();
    showLoadingScreen();
    startTutorial();
}

// --- Network, logo, pilot

void GameController::checkInternet() {
    // Demo builds and a disabled network count as offline without any request.
    if (EnvironmentController::boolForKey("disableinternet") || isDemoBuild()) {
        internetIsAvailable = false;
        return;
    }
    // Lets one check run at a time: the exchange sets the flag and tells whether it was set
    // already. A call during a running check is dropped.
    if (std::exchange(currentlyChecking, true)) return;
    ZDebug::Log("[GAMECONTROL] Check Network Availability...");
    // Both outcomes pass through this, so currentlyChecking is cleared on failure too and a later
    // check can start. The callbacks hold copies of it, because the local variable is gone when
    // the reply comes.
    const auto answer = [this](bool available) {
        internetIsAvailable = available;
        currentlyChecking = false;
        ZDebug::Log(available ? "[GAMECONTROL] Network Available" : "[GAMECONTROL] Network unreachable");
    };
    DownloadHelper::checkInternetConnection(
        *this, EnvironmentController::stringForKey("connectivityCheckURL"), [answer] { answer(true); },
        [answer] { answer(false); });
}

bool GameController::isDemoBuild() {
    return ConfigurationController::KioMode() || EnvironmentController::boolForKey("isappstoredemo");
}

void GameController::showLoadingScreen() {
    post("LogoShouldAnimateNotification");
    logoMoverMoveIn();
}

void GameController::logoMoverGoToCenter() {
    // The logo is optional. These four moves do nothing without one, so callers need not test for
    // it.
    if (!logoMover) return;
    logoMover->showBackdrop();
    logoMover->goToScreenCenter(true);
}
void GameController::logoMoverMoveOut() {
    if (!logoMover) return;
    logoMover->fadeOutBackdrop();
    logoMover->moveOut();
}
void GameController::logoMoverMoveIn() {
    if (!logoMover) return;
    logoMover->fadeInBackdrop();
    logoMover->moveIn(true);
}
void GameController::logoMoverMoveToTop() {
    if (!logoMover) return;
    logoMover->fadeOutBackdrop();
    logoMover->moveToTopScreen();
}

void GameController::checkForValidCharacterID() {
    const Ref<CharacterSelectionController> carousel = findComponent<CharacterSelectionController>();
    // Without a carousel there is nothing to check against, and the key is kept as it is.
    if (!carousel || carousel->idIsValid(currentCharacterKey)) return;
    ZDebug::Log("character ID is not valid, choosing random");
    choosePilot(kRandomPilot);
}

void GameController::checkRandomCharacters() {
    const Ref<SpecialCharacterController> roster = SpecialCharacterController::instance();
    if (!roster) return;
    const bool wantsGold = currentCharacterKey == kRandomGoldPilot;
    // The key of a particular pilot is left alone; only the two random keys are exchanged for an
    // actual ID, each by its own draw from the roster.
    if (!wantsGold && currentCharacterKey != kRandomPilot) return;
    currentCharacterKey = wantsGold ? roster->randomGoldCharacterID() : roster->randomCharacterID();
    // There may be nobody to choose from. Without a pilot there would be no landscape either.
    const Ref<CharacterSelectionController> carousel = findComponent<CharacterSelectionController>();
    // An empty draw falls back on the carousel's default pilot; if there is no carousel either,
    // the key stays empty.
    if (currentCharacterKey.empty() && carousel) currentCharacterKey = carousel->defaultItemKey;
}

}  // namespace game
