#pragma once
#include <memory>
#include <string_view>
#include <vector>

#include "engine/core/World.h"
#include "progression/CharacterMeta.h"

namespace game {

/// The pilots, in the order of the roster.
class SpecialCharacterController : public Component {
public:
    static Ref<SpecialCharacterController> instance();

    std::vector<std::unique_ptr<CharacterMeta>> orderedCharacters;

    /// Null when nobody has exactly this id.
    CharacterMeta* getCharacterInfo(std::string_view id) const;
    std::vector<CharacterMeta*> getCharactersFromCharacterBlock(std::string_view characterBlock) const;
};

}  // namespace game
