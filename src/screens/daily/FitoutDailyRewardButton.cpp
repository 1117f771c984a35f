#include "screens/daily/FitoutDailyRewardButton.h"

#include "foundation/AnimationHelper.h"
#include "gameflow/GameController.h"
#include "store/EconomyController.h"
#include "ui/input/PanelUINavigation.h"
#include "ui/menus/MenuController.h"
#include "ui/panels/PanelMover.h"

namespace game {

COMPONENT(FitoutDailyRewardButton) { FIELD(dailyRewrdButton); }

void FitoutDailyRewardButton::enabled() {
    // A demo has everything, and its visitors do not come back tomorrow.
    const Ref<GameController> game = findComponent<GameController>();
    const bool waits = game && game->hasBooted && !game->isDemoBuild() && EconomyController::dailyRewardAvailable();
    dailyRewrdButton->setActive(waits);
    if (waits) AnimationHelper::playAfterDelay(this, 0.5f, [this] { Popup(); });
}

void FitoutDailyRewardButton::Popup() {
    GameController& game = *GameController::instance();
    // The player may have been quicker, or be reading a notice. Then the button remains.
    const Ref<PanelUINavigation> front = PanelUINavigation::current();
    const bool isBusy =
        game.playerIsActive || object().componentAbove<PanelMover>()->onTheWayOut || (front && front->isModalDialog);
    if (!isBusy && EconomyController::dailyRewardAvailable()) game.menuController->showDailyRewards();
}

}  // namespace game
