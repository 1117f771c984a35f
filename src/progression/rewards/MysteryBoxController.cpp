#include "progression/rewards/MysteryBoxController.h"

#include "gameflow/GameController.h"
#include "ui/menus/MenuController.h"

namespace game {

COMPONENT(MysteryBoxController) { MESSAGE(startMachine); }

void MysteryBoxController::startMachine() {
    GameController::instance()->menuController->showOffersFromMysteryMachine();
}

}  // namespace game
