#pragma once
#include "enemies/movers/Movement.h"

namespace game {

/// Marches down the screen, now to the right, now to the left. The speed of the game does not hurry it.
class MovementInvader : public Movement {
public:
    float horizontalMovementTime = 1, verticalMovementTime = 1;  // seconds

    void restart() override;
    void updateWhileAlive() override;

private:
    bool movingVert = false, left = false;
    float countdown = 0;
};

}  // namespace game
