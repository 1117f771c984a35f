#pragma once
#include "screens/gameover/CharacterPurchasePanel.h"

namespace game {

class MenuController;

/// Offers three flights with a pilot that the player does not have.
class CharacterTryOutPanel : public CharacterPurchasePanel {
public:
    Ref<MenuController> menuController;  // none is the one above it

    void tryCharacter();
};

}  // namespace game
