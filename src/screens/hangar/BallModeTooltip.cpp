/*
 * Asks the objects above to cancel the move in when ball mode is off or a daily mission is set.
 */
#include "screens/hangar/BallModeTooltip.h"

#include "gameflow/daily/DailyMissionController.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(BallModeTooltip) { MESSAGE(panelWillMoveIn); }

void BallModeTooltip::panelWillMoveIn() {
    if (!EconomyController::ballModeActive() || DailyMissionController::instance()->currentDailyMission)
        object().sendUp("cancelMoveIn");
}

}  // namespace game
