/*
 * Passes the presses on the credits screen to the menu controller, and shows the debug button only
 * where the developmentBuild setting is on.
 */
#include "screens/sidepanels/CreditsController.h"

#include "config/EnvironmentController.h"
#include "gameflow/GameController.h"
#include "services/adverts/AdNetworkController.h"
#include "ui/menus/MenuController.h"

namespace game {

COMPONENT(CreditsController) {
    FIELD(debugButton);
    MESSAGE(panelWillMoveIn);
    MESSAGE(showCredits);
    MESSAGE(hideCredits);
    MESSAGE(showDebugStatus);
}

void CreditsController::panelWillMoveIn() {
    debugButton->setActive(EnvironmentController::boolForKey("developmentBuild"));
}

// Sets the debug button before the menu is asked to show the credits, so it is right from the
// start.
void CreditsController::showCredits() {
    panelWillMoveIn();
    GameController::instance()->menuController->showCredits();
}

/// To the options as they were opened: from the hangar, or after a flight.
void CreditsController::hideCredits() { GameController::instance()->menuController->backFromCredits(); }

// Ad status is refreshed before the screen that reports it is asked for.
void CreditsController::showDebugStatus() {
    AdNetworkController::instance().updateAdStatus();
    GameController::instance()->menuController->showDebugStatus();
}

}  // namespace game
