/*
 * Decides, each time the panel comes in, which of two button looks is shown, and opens the right
 * leaderboard on a press.
 */
#include "screens/scores/ScoreButtonController.h"

#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "gameflow/GameController.h"
#include "services/leaderboards/LeaderboardController.h"
#include "services/leaderboards/SteamController.h"
#include "ui/menus/MenuController.h"

namespace game {

COMPONENT(ScoreButtonController) {
    FIELD(activeButton);
    FIELD(inactiveButton);
    FIELD(isAfterAFlight);
    MESSAGE(panelWillMoveIn);
    MESSAGE(showScores);
}

void ScoreButtonController::panelWillMoveIn() {
    const LeaderboardController& boards = LeaderboardController::instance();
    const bool hasButton =
        !ConfigurationController::KioMode() && EnvironmentController::marketplace() != EnvironmentMarketplace::amazon;
    // The in-game board counts as available only while a SteamController exists; other boards
    // answer for themselves.
    const bool available =
        boards.usingInGameLeaderboard() ? SteamController::instanceExists() : boards.leaderboardsAreAvailable();
    // At most one of the two shows: in kiosk mode or on the Amazon marketplace hasButton is false
    // and both stay hidden.
    activeButton->setActive(hasButton && available);
    if (inactiveButton) inactiveButton->setActive(hasButton && !available);
}

void ScoreButtonController::showScores() {
    LeaderboardController& boards = LeaderboardController::instance();
    if (isAfterAFlight && boards.usingInGameLeaderboard())
        GameController::instance()->menuController->showInGameLeaderboardFromGameOver();
    else
        boards.showLeaderboards();
}

}  // namespace game
