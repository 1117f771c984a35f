#pragma once
#include "player/guns/AutoGun.h"

namespace game {

/// Fires a fan of bullets, or a whole ring.
class RadialGun : public AutoGun {
public:
    int bulletCount = 5;
    float arcLengthDegrees = 45;  // above 359 it is a ring

    void shootBullet() override;
};

}  // namespace game
