#pragma once
#include "enemies/movers/Movement.h"

namespace game {

/// Turns to where the player is, once in its life.
class MovementTurnTowardsPlayer : public Movement {
public:
    float waitTime = 2, turnTime = 1;  // seconds

    void initializeMover() override;
    void updateWhileAlive() override;

private:
    void turn();

    bool isTurning = false;
    Ref<SceneObject> thePlayer;
};

}  // namespace game
