#pragma once
#include <vector>

#include "engine/core/Component.h"
#include "engine/interface/Label.h"

namespace game {

class AbilityTile;
class CharacterLevelUI;

/// On the page of a pilot: his level, and the abilities that he has or will gain.
class PilotRecordCard : public Component {
public:
    Ref<SceneObject> record;    // holds the three below
    Ref<SceneObject> noRecord;  // says why gold pilots and the random one have none
    Ref<CharacterLevelUI> stars;
    Ref<Label> experience;
    std::vector<Ref<AbilityTile>> tiles;

    void panelWillMoveIn();
};

}  // namespace game
