#pragma once
#include "enemies/movers/Movement.h"

namespace game {

/// Walks off to one side.
class MovementCritter : public Movement {
public:
    float timeForDelay = 0.3f;  // seconds

    void restart() override;
    void updateWhileAlive() override;

private:
    bool goRight = true;
    float countdown = 0.3f;
};

}  // namespace game
