#pragma once
#include <vector>

#include "engine/interface/Label.h"

namespace game {

class GameModifier;

/// A row that names one rule of a daily mission, and whether it helps or hinders.
class ModifierListing : public Component {
public:
    struct Colors {
        Color positive, negative, neutral;
    };

    Ref<SceneObject> plusSymbol, minusSymbol;
    Ref<Label> modifierName;

    /// Rows that are left over are hidden.
    static void fill(const std::vector<Ref<ModifierListing>>& rows, const std::vector<Ref<GameModifier>>& modifiers,
                     const Colors& colors);

private:
    void show(const GameModifier& modifier, const Colors& colors);
};

}  // namespace game
