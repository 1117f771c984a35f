#pragma once
#include <string>

#include "engine/core/Component.h"

namespace engine {
class RawImage;
}

namespace game {

class CharacterLevelUI;
class CharacterMeta;
class HeadDisplayRenderer;
class OutfitChooser;

/// Celebrates the level that the pilot has reached in this run. The score machine follows when it has left.
class LevelUpPanel : public Component {
public:
    Ref<OutfitChooser> chooser;  // lets the player choose from what the level has brought
    Ref<CharacterLevelUI> wingsHolder;
    Ref<RawImage> characterHeadHolder;
    Ref<HeadDisplayRenderer> theHeadDisplay;

    void panelWillMoveIn();
    void panelDidMoveIn();
    void panelDidMoveOut();
    void loadCharacterImage(const Ref<HeadDisplayRenderer>& renderer);

private:
    std::string characterID;
    CharacterMeta* character = nullptr;  // the roster keeps it for the whole game
    bool isShowing_ = false;
};

}  // namespace game
