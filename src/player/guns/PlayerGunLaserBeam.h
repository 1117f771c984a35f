#pragma once
#include "player/guns/AlternatingGun.h"

namespace game {

class BulletPlayerLaserBeam;

/// Has one lasting beam in place of many bullets; each shot switches it on for a while.
class PlayerGunLaserBeam : public AlternatingGun {
public:
    void created() override;
    void restart() override;
    void shootBullet() override;

private:
    /// The next shot takes a new beam.
    void resetBulletFire() { theBullet = nullptr; }

    Ref<BulletPlayerLaserBeam> theBullet;
};

}  // namespace game
