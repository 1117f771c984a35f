#pragma once
#include "enemies/movers/MovementWaitThenTurn.h"

namespace game {

/// The same, by settings of its own.
class MovementOutThenBack : public MovementWaitThenTurn {
protected:
    const char* settingsName() const override { return "MovementOutThenBack"; }
};

}  // namespace game
