#pragma once
#include <string>

namespace game {

/// What is known of one pilot.
struct CharacterMeta {
    std::string characterID;
    std::string characterBlock;  // the part of the roster that defines him
    int xpThisRoundLevel = 0;

    void clearRoundXP() { xpThisRoundLevel = 0; }
    void loadCustomisations() {}
};

}  // namespace game
