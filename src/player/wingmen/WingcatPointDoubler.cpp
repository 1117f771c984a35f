/*
 * Adds the scoreValue of each enemy that dies to the score while the wingman is there. The panel
 * that tells of it is shared, so the last such wingman to leave hides it.
 */
#include "player/wingmen/WingcatPointDoubler.h"

#include <algorithm>

#include "enemies/EnemyController.h"
#include "engine/core/World.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "store/EconomyController.h"
#include "ui/menus/MenuController.h"

namespace game {

COMPONENT(WingcatPointDoubler) {
    MESSAGE(startWingman);
    MESSAGE(endWingman);
}

void WingcatPointDoubler::startWingman() {
    doubles_ = true;
    NotificationServer::instance().addObserver(*this, "EnemyDidDieNotification", &WingcatPointDoubler::scoreAgain);
    GameController::instance()->menuController->showPanelWithName("TimesTwoPanel", 0.1f);
}

void WingcatPointDoubler::endWingman() {
    // Cleared before the search below, which would otherwise count this wingman and leave the
    // panel up.
    doubles_ = false;
    NotificationServer::instance().removeObserver(&object(), "EnemyDidDieNotification");
    const auto others = World::current().findAll<WingcatPointDoubler>();
    if (std::ranges::none_of(others, &WingcatPointDoubler::doubles_))
        GameController::instance()->menuController->hidePanelWithName("TimesTwoPanel");
}

// Each active wingman observes for itself, so two of them add 200 for an enemy worth 100. A
// notification without an enemy adds nothing.
void WingcatPointDoubler::scoreAgain(const Ref<EnemyController>& enemy) {
    if (enemy) EconomyController::incrementCurrentScore(enemy->scoreValue);
}

}  // namespace game
