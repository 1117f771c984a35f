#include "ui/MenuController.h"

#include "foundation/ZDebug.h"

namespace game {

COMPONENT(MenuController) {}

void MenuController::showNoSaveSpaceFailPanel(float) {
    ZDebug::LogError("There is no space left on the device: the game cannot be saved.", &object());
}

}  // namespace game
