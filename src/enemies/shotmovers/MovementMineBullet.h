#pragma once
#include "enemies/shotmovers/MovementSaturnMissile.h"

namespace game {

/// A straight shot that blows up when its time is over.
class MovementMineBullet : public MovementSaturnMissile {
public:
    void updateWhileAlive() override;
};

}  // namespace game
