// A death in a daily mission: it is judged by its objective, not by the score.
#include "config/EnvironmentController.h"
#include "config/LootDropTableController.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "gameflow/daily/DailyMissionController.h"
#include "gameflow/daily/ObjectiveController.h"
#include "player/PlayerController.h"
#include "services/analytics/ZoomlyWelkinAnalyticsController.h"
#include "store/EconomyController.h"
#include "ui/menus/MenuController.h"
#include "ui/panels/PanelHelper.h"
#include "world/sound/SoundController.h"

namespace game {

void GameController::playerDidDieInDailyMission() {
    post("DailyMissionsProgressControllerGrabInfo");
    if (continuesAvailable <= 0 || !ObjectiveController::instance()->currentObjective->allowContinue)
        return playerDidFailDailyMission();
    --continuesAvailable;
    AnimationHelper::playAfterDelay(this, EnvironmentController::floatForKey("game over continue wait time"), [this] {
        const float least = EnvironmentController::floatForKey("percentageObjectiveToContinue");
        if (ObjectiveController::instance()->completedFraction() < least) return playerDidFailDailyMission();
        menuController->showDailyMissionContinue();
        if (const auto mission = DailyMissionController::instance()->currentDailyMission)
            ZoomlyWelkinAnalyticsController::logEventMissionContinueOffered(mission->quest, mission->dateID());
    });
}

void GameController::startContinueDailyMission(bool startFromPause) {
    gameIsPaused = startFromPause;
    for (const char* banner :
         {"DailyMissionContinueBannerThermometer", "ContinueQuestProgressBanner", "ContinueBannerDailyMissionAd",
          "ContinueBannerDailyMissionsCoins", "DailyMissionProgressBanner", "DailyMissionsContinueBanner"})
        hidePanelWithName(banner);
    startContinue();
}

void GameController::playerDidFailDailyMission() {
    AnimationHelper::playAfterDelay(this, 1, [this] {
        player->endedDailyMission();
        endOfDailyMission();
        DailyMissionController::instance()->EndCurrentDailyMission();
        missionFailed();
    });
}

void GameController::endOfDailyMission() {
    interfacePanels->withdrawPanelWithName("PauseButtonPanel");
    EconomyController::save();
    showCountdownOnAway = playerIsActive = menuController->showNewOffers = false;
    stopAll();
    post("GameOverNotification");
}

void GameController::missionFailed() {
    AnimationHelper::playAfterDelay(this, 1, [] { SoundController::playSoundEvent(SoundEventType::missionFail); });
    menuController->showDailyMissionFailedScreen();
    continuesAvailable = 1;
    LootDropTableController::instance().resetBossesSeen();
}

}  // namespace game
