#pragma once
#include "enemies/movers/Movement.h"

namespace game {

class SplinePath;

/// Flies along a path once its spawn point has let it go. It never turns the object.
class MovementSplineFollower : public Movement {
public:
    bool loop = false;

    void attachToSpline(const Ref<SplinePath>& path, float movementDelay);
    void wakeUp() { canWake = true; }
    void flee() override;
    void updateWhileAlive() override;

    float moveCountdown = 0;  // seconds; the spawn point counts it down

private:
    Ref<SplinePath> splineToFollow;
    Ref<EnemyController> myController;
    float distanceAlongSpline = 0;
    bool needsActivation = true, canWake = false;
};

}  // namespace game
