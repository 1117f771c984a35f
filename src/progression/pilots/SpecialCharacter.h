#pragma once
#include "engine/core/Component.h"

namespace game {

/// What only one pilot can do.
class SpecialCharacter : public Component {
public:
    virtual void startSpecial(const std::string& /*pilotId*/) {}
    virtual void endSpecial() {}
};

}  // namespace game
