#pragma once
#include "player/guns/AutoGun.h"

namespace game {

/// Fires bullet after bullet while it swings to and fro.
class SprayGun : public AutoGun {
public:
    int bulletCount = 5;
    float arcLengthDegrees = 45;
    float backAndForthCount = 2;  // swings, one way each
    float sprayTime = 1;          // seconds

    void shootBullet() override;

protected:
    virtual void shootOneOfSpray() { AutoGun::shootBullet(); }

private:
    Routine spray();

    int bulletCountdown = 5;
    float burstInterval = 0.1f;  // seconds
    float angleInterval = 0.1f;  // degrees, below 0 on the way back
};

}  // namespace game
