/*
 * Writes the tickets paid for a win into its label whenever it is enabled, but only if there is a
 * label and the game has booted.
 */
#include "screens/daily/DailyMissionsCompleteBanner.h"

#include <string>

#include "gameflow/GameController.h"
#include "gameflow/daily/DailyMissionController.h"

namespace game {

COMPONENT(DailyMissionsCompleteBanner) { FIELD(ticketCount); }

void DailyMissionsCompleteBanner::enabled() {
    const Ref<GameController> game = findComponent<GameController>();
    if (ticketCount && game && game->hasBooted)
        ticketCount->text = std::to_string(DailyMissionController::instance()->ticketsForAWin());
}

}  // namespace game
