/*
 * Adds the button's action to the purchase panel: it hands the offered pilot's ID to the menu,
 * which is looked up above at the first press and then kept.
 */
#include "screens/gameover/CharacterTryOutPanel.h"

#include "ui/menus/MenuController.h"

namespace game {

COMPONENT(CharacterTryOutPanel) {
    BASE(CharacterPurchasePanel);
    FIELD(menuController);
    MESSAGE(tryCharacter);
}

void CharacterTryOutPanel::tryCharacter() {
    if (!menuController) menuController = object().componentAbove<MenuController>();
    menuController->tryCharacterWasPressed(offeredID_);
}

}  // namespace game
