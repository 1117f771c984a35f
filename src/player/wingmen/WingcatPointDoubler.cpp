#include "player/wingmen/WingcatPointDoubler.h"

#include "enemies/EnemyController.h"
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
    NotificationServer::instance().addObserver(*this, "EnemyDidDieNotification", &WingcatPointDoubler::scoreAgain);
    GameController::instance()->menuController->showPanelWithName("TimesTwoPanel", 0.1f);
}

void WingcatPointDoubler::endWingman() {
    NotificationServer::instance().removeObserver(&object(), "EnemyDidDieNotification");
    GameController::instance()->menuController->hidePanelWithName("TimesTwoPanel");
}

void WingcatPointDoubler::scoreAgain(const Ref<EnemyController>& enemy) {
    if (enemy) EconomyController::incrementCurrentScore(enemy->scoreValue);
}

}  // namespace game
