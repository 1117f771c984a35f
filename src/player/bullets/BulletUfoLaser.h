#pragma once
#include "player/bullets/TimedBullet.h"

namespace game {

/// A laser that is a thin, harmless line first.
class BulletUfoLaser : public TimedBullet {
public:
    bool maintainAim = false;  // it keeps pointing at one place while its carrier moves
    Ref<ParticleSystem> myParticleSystem;

    void bulletDidShoot() override { run(burn()); }

private:
    Routine burn();
    Routine keepAim();
};

}  // namespace game
