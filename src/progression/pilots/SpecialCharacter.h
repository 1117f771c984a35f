#pragma once
#include <string>

#include "engine/core/Component.h"

namespace game {

/// Switches on what only one pilot does. What stands on the same object hears "specialShouldStart" when he takes his
/// seat and "specialShouldEnd" when he leaves it.
class SpecialCharacter : public Component {
public:
    std::string characterID;  // in lower case; a gold pilot counts only with his "_gold"

    virtual void startSpecial(const std::string& pilotId);
    virtual void endSpecial();

    bool specialIsActive = false;
};

}  // namespace game
