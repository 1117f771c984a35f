#pragma once
#include <map>
#include <string>
#include <string_view>

#include "foundation/OnlyOne.h"

namespace game {

/// The game's texts in the player's language.
class LocalizationController : public Component {
public:
    static Ref<LocalizationController> instance() { return onlyOne<LocalizationController>(); }
    /// The text of a key, in any letter case; empty when there is none.
    static std::string stringForKey(std::string_view key);

    std::map<std::string, std::string> texts;  // by lower-cased key
};

}  // namespace game
