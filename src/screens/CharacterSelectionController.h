#pragma once
#include "foundation/OnlyOne.h"

namespace game {

/// The carousel on which the player chooses a pilot.
class CharacterSelectionController : public Component {
public:
    Ref<SceneObject> goldPiggyHeadBlueprint;
};

}  // namespace game
