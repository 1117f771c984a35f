#pragma once
#include "engine/interface/Label.h"

namespace game {

/// A row that names one rule of a daily mission, and whether it helps or hinders.
class ModifierListing : public Component {
public:
    Ref<SceneObject> plusSymbol, minusSymbol;
    Ref<Label> modifierName;
};

}  // namespace game
