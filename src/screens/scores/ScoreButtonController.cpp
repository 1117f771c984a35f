#include "screens/scores/ScoreButtonController.h"

#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "services/leaderboards/LeaderboardController.h"

namespace game {

COMPONENT(ScoreButtonController) {
    FIELD(activeButton);
    FIELD(inactiveButton);
    MESSAGE(panelWillMoveIn);
    MESSAGE(showScores);
}

void ScoreButtonController::panelWillMoveIn() {
    if (ConfigurationController::KioMode()) return;
    const bool hasButton = EnvironmentController::marketplace() != EnvironmentMarketplace::amazon,
               available = LeaderboardController::instance().leaderboardsAreAvailable();
    activeButton->setActive(hasButton && available);
    inactiveButton->setActive(hasButton && !available);
}

void ScoreButtonController::showScores() { LeaderboardController::instance().showLeaderboards(); }

}  // namespace game
