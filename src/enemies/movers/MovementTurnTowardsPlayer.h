#pragma once
#include "enemies/movers/Movement.h"

namespace game {

/// Flies on for a while, turns to where the player then is, and keeps that course.
class MovementTurnTowardsPlayer : public Movement {
public:
    float waitTime = 2, turnTime = 1;  // seconds

    void initializeMover() override;
    void restart() override;
    void updateWhileAlive() override;

private:
    void turn();

    bool isTurning = false;
    float waitCountdown = 0;
    RoutineHandle turning_;
    Ref<SceneObject> thePlayer;
};

}  // namespace game
