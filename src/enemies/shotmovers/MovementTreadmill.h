#pragma once
#include "enemies/movers/Movement.h"

namespace game {

/// Carries the landscape. It never leaves the game.
class MovementTreadmill : public Movement {
public:
    void initializeMover() override { position = object().localPosition(); }
    void updateWhileAlive() override;
    void checkForCull() override {}
};

}  // namespace game
