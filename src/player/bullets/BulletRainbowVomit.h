#pragma once
#include "player/bullets/TimedBullet.h"

namespace game {

/// A stream that gathers at the muzzle, shoots out to its full length, and then hurts.
class BulletRainbowVomit : public TimedBullet {
public:
    float scaleLerpTime = 0.05f;  // seconds it takes to shoot out

    void bulletDidShoot() override { run(pour()); }

private:
    Routine pour();
};

}  // namespace game
