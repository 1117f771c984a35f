#pragma once
#include "enemies/movers/Movement.h"

namespace game {

/// Carries the landscape. It never leaves the game.
class MovementTreadmill : public Movement {
public:
    // After so much of the way it begins anew, and what it carries keeps its place in the world: far out, numbers are
    // too coarse to scroll by. The sea goes along with it, so this is a multiple of the length of the sea's picture.
    float lap = 132;  // 0: it never comes back

    void initializeMover() override { position = object().localPosition(); }
    void updateWhileAlive() override;
    void checkForCull() override {}

private:
    void beginLap();
};

}  // namespace game
