#pragma once
#include "enemies/movers/Movement.h"

namespace game {

/// Flies on for a while, turns once, and flies on. The configuration says how, at every restart. Its times are those of
/// a game at speed 1, and get shorter as it speeds up: so it turns at the same place, and an enemy that turns back
/// above the plane does so at any difficulty.
class MovementWaitThenTurn : public Movement {
public:
    float waitTime = 2;      // seconds
    float turnDegrees = 35;  // to the left of a plane that flies down the screen
    float turnTime = 1;      // seconds

    void restart() override;
    void updateWhileAlive() override;

protected:
    virtual const char* settingsName() const { return "MovementWaitThenTurn"; }
    void turn();

    bool isTurning = false;
    float waitCountdown = 0;

private:
    RoutineHandle turning_;
};

}  // namespace game
