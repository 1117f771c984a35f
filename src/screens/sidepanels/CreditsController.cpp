#include "screens/sidepanels/CreditsController.h"

#include "config/EnvironmentController.h"
#include "gameflow/GameController.h"
#include "ui/menus/MenuController.h"

namespace game {

COMPONENT(CreditsController) {
    FIELD(debugButton);
    MESSAGE(showCredits);
    MESSAGE(hideCredits);
    MESSAGE(showDebugStatus);
    HEARS_WHILE_HIDDEN();  // the options ask for it
}

void CreditsController::showCredits() {
    debugButton->setActive(EnvironmentController::boolForKey("developmentBuild"));
    GameController::instance()->menuController->showCredits();
}

/// To the options as they were opened: from the hangar, or after a flight.
void CreditsController::hideCredits() { GameController::instance()->menuController->backFromCredits(); }

void CreditsController::showDebugStatus() { GameController::instance()->showDebugStatus(); }

}  // namespace game
