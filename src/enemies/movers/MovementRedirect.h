#pragma once
#include "enemies/movers/Movement.h"

namespace game {

/// Flies straight, steers towards the player for a moment, and keeps that course.
class MovementRedirect : public Movement {
public:
    float redirectDelay = 0.75f, redirectDuration = 0.25f;  // seconds
    float turnSpeed = 1;

    void initializeMover() override;
    void restart() override;
    void updateWhileAlive() override;

private:
    Ref<SceneObject> thePlayer;
    float countDownToTurn = 0, turnCountdown = 0.5f;
};

}  // namespace game
