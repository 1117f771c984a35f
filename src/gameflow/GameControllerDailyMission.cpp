// A flight that is a daily mission: it is judged by its objective, not by the score.
#include "config/EnvironmentController.h"
#include "config/LootDropTableController.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "gameflow/daily/DailyMissionController.h"
#include "gameflow/daily/ObjectiveController.h"
#include "player/PlayerController.h"
#include "player/battery/UpgradeController.h"
#include "services/analytics/SegmentController.h"
#include "services/analytics/ZoomlyWelkinAnalyticsController.h"
#include "store/EconomyController.h"
#include "ui/menus/MenuController.h"
#include "ui/panels/PanelHelper.h"
#include "world/sound/SoundController.h"

namespace game {

namespace {

/// Analytics know that it has begun, and not yet how it ended.
PerRun<std::shared_ptr<DailyMission>> missionToReport;

/// Once for each start, though a plane may still crash after the goal is reached.
void reportEnd(bool won) {
    // The exchange empties the variable, so a second outcome finds null and is not logged: a crash
    // after a win leaves the win as reported. An end before startDailyMission() has run is not
    // logged either.
    if (const std::shared_ptr<DailyMission> mission = std::exchange(*missionToReport, nullptr))
        ZoomlyWelkinAnalyticsController::logEventMissionCompleted(mission->quest, mission->dateID(), won);
}

}  // namespace

// --- The start

void GameController::playDailyMission(const std::shared_ptr<DailyMission>& mission) {
    if (playerIsActive) return;  // its button was pressed twice
    // The mission is set up before the notification goes out, so observers find it ready.
    mission->setupMission();
    post("FirstPlayerInputNotification");
    // The delay lets the observers of the notification go first. The lambda holds its own shared
    // pointer, so the mission outlives the wait.
    AnimationHelper::playAfterDelay(this, 0.1f, [this, mission] {
        setupPlayerForDailyMission();
        startDailyMission(mission);
    });
}

void GameController::setupPlayerForDailyMission() {
    // Comes before the mission starts, so that an outcome is heard however early it is posted.
    addDailyMissionObservers();
    logoMoverMoveOut();
    menuController->showGameHUD(true);
    showPanelWithName("PauseButtonPanel", 1);
    if (progressBarEnabled) showPanelWithName("QuestProgressBanner", 0.5f);
    showPanelWithName("ObjectiveScorePanel", 0.5f);
    if (EnvironmentController::boolForKey("showQAPanel")) showPanelIfThere("DailyMissionDebugButtons", 1);
    SegmentController::setPlayerInSegment(PlayerSegment::dailyMissionsPlayer);
    showPanelWithName("GameTouchControlPanel");
}

void GameController::startDailyMission(const std::shared_ptr<DailyMission>& mission) {
    ZDebug::Log("GameController.startDailyMission()");
    // Start() waits for the configured seconds, and longer if the game is paused by then.
    run(inFlightAfter(EnvironmentController::floatForKey("secondsBeforeStartingMissionOnPlay"), [this, mission] {
        ZDebug::Log("GameController.startDailyMission() lambda");
        player->playerWillMoveToDailyMissionPosition();
        mission->Start();
        UpgradeController::suppressUpgradeStatus = false;
    }));
    // Set at once and not in the step above, so that a mission given up during the wait is still
    // reported as lost.
    missionToReport = mission;
    ZoomlyWelkinAnalyticsController::logEventMissionStarted(mission->quest, mission->dateID());
}

/// No mission begins or ends behind the pause screen.
Routine GameController::inFlightAfter(float delay, std::function<void()> step) {
    // The delay runs first; then the step is held back, frame by frame, while a run in play is
    // paused. When no run is in play the pause is ignored and the step follows directly.
    co_await seconds(delay);
    while (playerIsActive && gameIsPaused) co_await nextFrame();
    step();
}

void GameController::addDailyMissionObservers() {
    // Removing first keeps each outcome registered once, even if the last mission never came to
    // its end.
    removeDailyMissionObservers();
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, Objective::OBJECTIVE_COMPLETE_NOTIFICATION,
                       &GameController::playerDidCompleteDailyhMission);
    server.addObserver(*this, Objective::OBJECTIVE_FAILED_NOTIFICATION, &GameController::playerDidFailDailyMission);
}

void GameController::removeDailyMissionObservers() {
    // The names must match those in addDailyMissionObservers(); an outcome added there has to be
    // added here too.
    for (const char* outcome : {Objective::OBJECTIVE_COMPLETE_NOTIFICATION, Objective::OBJECTIVE_FAILED_NOTIFICATION})
        NotificationServer::instance().removeObserver(&object(), outcome);
}

void GameController::replayMission() {
    const DailyMissionController& missions = *DailyMissionController::instance();
    // A copy of the pointer, taken before ClearGame(), so the mission stays at hand whatever
    // becomes of the controller's own pointers.
    const auto mission = missions.currentDailyMission ? missions.currentDailyMission : missions.lastDailyMission;
    // Leaves before anything is cleared, so the current screen stays as it is when there is no
    // mission to replay.
    if (!mission) return;
    ClearGame();
    showPanelWithName("PurpleBackdropTransparent");  // until the plane comes: the landscape is laid anew meanwhile
    PlayerController::suppressHeadReset = true;
    ignoreFirstInput = true;  // a finger that is down early must not start an ordinary flight
    showPanelWithName("GameTouchControlPanel");
    AnimationHelper::playAfterDelay(this, 1, [this, mission] {
        // Lifted before playDailyMission(), because that posts FirstPlayerInputNotification
        // itself.
        ignoreFirstInput = false;
        playDailyMission(mission);
    });
}

// --- A death

void GameController::playerDidDieInDailyMission() {
    const ObjectiveController& goal = *ObjectiveController::instance();
    // An outcome already settled goes before the death: a crash after the goal is reached still
    // counts as a win.
    if (goal.playState == ObjectivePlayState::Completed) return playerDidCompleteDailyhMission();
    if (goal.playState == ObjectivePlayState::Failed) return playerDidFailDailyMission();
    post("DailyMissionsProgressControllerGrabInfo");
    const std::shared_ptr<DailyMission> mission = DailyMissionController::instance()->currentDailyMission;
    if (!mission || !goal.currentObjective) return playerDidFailDailyMission();  // given up before it had begun
    if (mission->isCompleted()) return playerDidCompleteDailyhMission();
    // Either reason is enough to fail: no continue left, or an objective that does not allow one.
    if (continuesAvailable <= 0 || !goal.currentObjective->allowContinue) return playerDidFailDailyMission();
    // Spent before it is known whether the offer will be made. Starting from 1, the first death
    // leaves 0 and a second one fails at the check above; endDailyMissionSoon() sets it back to 1.
    --continuesAvailable;
    const float wait = EnvironmentController::floatForKey("game over continue wait time");
    AnimationHelper::playAfterDelay(this, wait, [this, mission] {
        const float least = EnvironmentController::floatForKey("percentageObjectiveToContinue");
        // Both values must be on the same scale. With a setting of 0.5, a fraction of 0.4 fails
        // the mission, while exactly 0.5 still brings the offer.
        if (ObjectiveController::instance()->completedFraction() < least) return playerDidFailDailyMission();
        menuController->showDailyMissionContinue();
        ZoomlyWelkinAnalyticsController::logEventMissionContinueOffered(mission->quest, mission->dateID());
    });
}

void GameController::startContinueDailyMission(bool startFromPause) {
    // Continuing after a death lifts the pause; continuing from the pause screen keeps it set when
    // startContinue() is called.
    gameIsPaused = startFromPause;
    for (const char* banner :
         {"DailyMissionContinueBannerThermometer", "ContinueQuestProgressBanner", "ContinueBannerDailyMissionAd",
          "ContinueBannerDailyMissionsCoins", "DailyMissionProgressBanner", "DailyMissionsContinueBanner"})
        hidePanelWithName(banner);
    startContinue();
}

// --- The end

void GameController::playerDidCompleteDailyhMission() {
    // Reported at once, while the screen waits for endDailyMissionSoon(). Called by the
    // notification and also directly by playerDidDieInDailyMission().
    reportEnd(true);
    endDailyMissionSoon(&GameController::missionOver);
}

void GameController::playerDidFailDailyMission() {
    reportEnd(false);
    endDailyMissionSoon(&GameController::missionFailed);
}

void GameController::endDailyMissionSoon(void (GameController::*showOutcome)()) {
    // Outcomes posted during the coming second are no longer heard, so the first one decides.
    removeDailyMissionObservers();
    run(inFlightAfter(1, [this, showOutcome] {
        // The order matters: endOfDailyMission() calls stopAll(), so the outcome, which starts a
        // delayed sound of its own, has to come after it. The mission is also ended before its
        // screen opens.
        player->endedDailyMission();
        endOfDailyMission();
        DailyMissionController::instance()->EndCurrentDailyMission();
        (this->*showOutcome)();
        continuesAvailable = 1;
        LootDropTableController::instance().resetBossesSeen();
    }));
}

void GameController::endOfDailyMission() {
    for (const char* panel : {"PauseButtonPanel", "DailyMissionDebugButtons", "ObjectiveScorePanel",
                              "QuestProgressBanner", "BouncingBallController"})
        interfacePanels->withdrawPanelWithName(panel);
    EconomyController::save();
    // With playerIsActive false, playDailyMission() accepts a mission again.
    showCountdownOnAway = playerIsActive = menuController->showNewOffers = false;
    // What a mission that never began has left switched on
    delayStartingPlaylist = false;
    UpgradeController::suppressUpgradeStatus = false;
    PlayerController::suppressHeadReset = false;
    // The step from startDailyMission() may still be waiting if the mission was given up early;
    // left running, it would start a mission that is already over.
    stopAll();
    // Goes out after the flags are cleared, so observers see a run that has ended.
    post("GameOverNotification");
}

void GameController::missionOver() {
    // The screen opens now and the sound follows a second later, about two seconds after the goal
    // was reached if nothing was paused.
    AnimationHelper::playAfterDelay(this, 1, [] { SoundController::playSoundEvent(SoundEventType::missionComplete); });
    menuController->showDailyMissionCompleteScreen();
}

void GameController::missionFailed() {
    AnimationHelper::playAfterDelay(this, 1, [] { SoundController::playSoundEvent(SoundEventType::missionFail); });
    menuController->showDailyMissionFailedScreen();
}

}  // namespace game
