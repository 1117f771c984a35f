#pragma once
#include "enemies/shotmovers/MovementSaturnMissile.h"

namespace game {

/// A straight shot that blows up when its time is over.
class MovementMineBullet : public MovementSaturnMissile {
public:
    MovementMineBullet() { timeToLive = 0.5f; }

    void updateWhileAlive() override;
};

}  // namespace game
