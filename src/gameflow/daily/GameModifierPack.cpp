/*
 * Lists the fields of a pack and derives two things from it: the name for its text keys, without
 * numbers, and the names of its modifiers in their stored order.
 */
#include "gameflow/daily/GameModifierPack.h"

#include "config/TagUtils.h"
#include "gameflow/daily/GameModifier.h"

namespace game {

ASSET(GameModifierPack) {
    FIELD(modifiers);
    FIELD_NAMING(questBlacklist, "quest");
    FIELD(tags);
    FIELD(chance);
}

std::string GameModifierPack::number_stripped_name() const { return TagUtils::StripNumbers(name); }

std::vector<std::string> GameModifierPack::modifierIDs() const {
    std::vector<std::string> names;
    for (const Ref<GameModifier>& modifier : modifiers) names.push_back(modifier->name);
    return names;
}

}  // namespace game
