#pragma once
#include "engine/core/Component.h"
#include "engine/interface/Label.h"

namespace game {

class CharacterDetailController;

/// The name and the buttons on the page of a pilot.
class CharacterDetailButtons : public Component {
public:
    Ref<Label> characterName;
    Ref<CharacterDetailController> controller;  // none is the one in the scene

    void panelWillMoveIn();
    void goBack();
    void playButtonWasPressed();

private:
    Ref<CharacterDetailController> page();
};

}  // namespace game
