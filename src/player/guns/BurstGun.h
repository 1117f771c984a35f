#pragma once
#include "player/guns/AutoGun.h"

namespace game {

/// Fires several bullets in quick succession.
class BurstGun : public AutoGun {
public:
    int bulletCount = 5;
    float burstInterval = 0.1f;  // seconds, at least a tenth

    void shootBullet() override;

private:
    Routine burst();

    int bulletCountdown = 5;
};

}  // namespace game
