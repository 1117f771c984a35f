#pragma once
#include "enemies/movers/Movement.h"

namespace game {

/// Zigzags: straight legs between turns to one side and the other.
class MovementWiggle : public Movement {
public:
    float turnSpeed = 125;                                                     // degrees a second
    float turnDuration = 0.3f, forwardDuration = 0.3f, firstTurnDelay = 0.5f;  // seconds
    bool randomTweak = true;                                                   // the first delay varies by chance

    void restart() override;
    void updateWhileAlive() override;
    void disableRandomTweakage();

private:
    void prepareFirstTurn(float tweak);

    float turnCountdown = 0, forwardCountdown = 0, firstTurnCountdown = 0;
    bool isTurning = true;
};

}  // namespace game
