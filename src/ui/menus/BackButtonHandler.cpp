#include "ui/menus/BackButtonHandler.h"

#include "engine/input/Input.h"
#include "gameflow/GameController.h"
#include "ui/input/ControllerSupportManager.h"
#include "ui/menus/MenuController.h"
#include "ui/panels/PanelHelper.h"

namespace game {

COMPONENT(BackButtonHandler) {}

void BackButtonHandler::update() {
    const Ref<GameController> game = GameController::instance();
    // The tutorial counts as a run while it still explains the controls; there is nothing to pause before take-off.
    if (!game || !game->playerIsActive || !game->showCountdownOnAway) return;
    const bool wasAsked =
        Input::key(Key::Escape).wasReleased || ControllerSupportManager::instance()->PlayerActions->Menu.wasPressed;
    if (!wasAsked || game->interfacePanels->panelIsShowing("ThreeTwoOneCountdown")) return;
    if (game->gameIsPaused)
        game->menuController->unpauseGame();
    else
        game->menuController->pauseGame();
}

}  // namespace game
