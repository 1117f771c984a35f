#pragma once
#include "enemies/movers/MovementWaitThenTurn.h"

namespace game {

/// Flies as its base does, by settings of its own.
class MovementOutThenBack : public MovementWaitThenTurn {
protected:
    const char* settingsName() const override { return "MovementOutThenBack"; }
};

}  // namespace game
