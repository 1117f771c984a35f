#pragma once
#include "player/guns/AutoGun.h"

namespace game {

/// Sweeps its fire from one point to another, the next time the other way.
class SweepGun : public AutoGun {
public:
    int bulletCount = 5;
    Ref<SceneObject> leftTargetTransform, rightTargetTransform;
    float sweepTime = 1;      // seconds
    int soundPlayChance = 0;  // one bullet in so many is heard
    bool leftToRight = true;  // the next sweep

    void created() override { firstLeftToRight_ = leftToRight; }
    void disabled() override { leftToRight = firstLeftToRight_; }  // each life begins as the first
    void shootBullet() override;
    void handleSoundEvent() override;

private:
    Routine sweep();

    Vector3 targetPos, startPos, endPos;
    int bulletCountdown = 5;
    float burstInterval = 0.1f;
    double endTime = 0;
    bool firstLeftToRight_ = true;
};

}  // namespace game
