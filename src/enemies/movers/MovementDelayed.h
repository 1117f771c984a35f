#pragma once
#include "enemies/movers/Movement.h"

namespace game {

/// Stays where it is for a moment, then flies straight on.
class MovementDelayed : public Movement {
public:
    float timeForDelay = 1;  // seconds

    void restart() override;
    void updateWhileAlive() override;

private:
    float countdown = 1;
};

}  // namespace game
