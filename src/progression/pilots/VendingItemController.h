#pragma once
#include <string>

#include "engine/core/Component.h"

namespace game {

/// Base of the carousels on which the player chooses and buys.
class VendingItemController : public Component {
public:
    std::string stateKey = "slot item selected";  // under which the player store keeps the choice
    std::string rentCharacterKey;                 // whom the player can borrow today; empty for nobody

    /// For the price of an advert.
    bool hasRentableCharacter() const;
    /// Stands in: there is no carousel to turn yet.
    void moveToRandomItem() {}
};

}  // namespace game
