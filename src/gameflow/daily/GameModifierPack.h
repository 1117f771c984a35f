#pragma once
#include <string>
#include <vector>

#include "engine/core/Component.h"

namespace game {

class GameModifier;

/// Rules that go well together. A mission may name the pack in their place.
class GameModifierPack : public Asset {
public:
    std::vector<Ref<GameModifier>> modifiers;

    // For the script that composes the missions
    std::vector<std::string> questBlacklist, tags;
    float chance = 1;

    std::string number_stripped_name() const;
    std::string localizedNameKey() const { return "modpack_name_" + number_stripped_name(); }
    std::string localizedDescriptionKey() const { return "modpack_desc_" + number_stripped_name(); }
    std::vector<std::string> modifierIDs() const;
};

}  // namespace game
