#pragma once
#include "enemies/movers/Movement.h"

namespace game {

/// Straight on, however fast the game runs.
class MovementPlayerBullet : public Movement {
public:
    void updateWhileAlive() override;
};

/// Curls about one of its axes.
class MovementPlayerBulletCurve : public Movement {
public:
    std::vector<Curve> angleOverTime;  // degrees a second; each shot takes one of these curves
    std::vector<Vector3> axis;         // each shot takes one of these, too
    float timeToLive = 0.25f;          // seconds

    void restart() override;
    void updateWhileAlive() override;

private:
    int angleOverTimeToUse = 0;
    Vector3 axisToUse;
    float lerpValue = 0, currentTimeToLive = 0;
};

}  // namespace game
