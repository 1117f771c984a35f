#pragma once
#include "player/guns/AlternatingGun.h"

namespace game {

/// Launches a homing missile at any enemy.
class SaturnMissileSingle : public AlternatingGun {
public:
    Ref<ParticleSystem> singleFireMuzzleFlash;

    void shootBullet() override;
};

}  // namespace game
