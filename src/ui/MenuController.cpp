#include "ui/MenuController.h"

#include "foundation/ZDebug.h"

namespace game {

COMPONENT(MenuController) {
    FIELD(soundIsOffButton);
    FIELD(soundIsOnButton);
    FIELD(soundIsOffLabel);
    FIELD(soundIsOnLabel);
}

void MenuController::showNoSaveSpaceFailPanel(float) {
    ZDebug::LogError("There is no space left on the device: the game cannot be saved.", &object());
}

}  // namespace game
