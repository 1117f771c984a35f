/*
 * Carries an object along a spline by the distance flown. attachToSpline puts it at the start,
 * dormant, and wakeUp lets it go; the next update wakes the enemy and moves it on. Past the end it
 * starts over or is culled.
 */
#include "enemies/movers/MovementSplineFollower.h"

#include "enemies/EnemyController.h"
#include "enemies/waves/SplinePath.h"
#include "foundation/debug/ZDebug.h"

namespace game {

COMPONENT(MovementSplineFollower) {
    BASE(Movement);
    FIELD(loop);
}

void MovementSplineFollower::attachToSpline(const Ref<SplinePath>& path, float movementDelay) {
    splineToFollow = path;
    object().setPosition(path->startOfCurve());
    distanceAlongSpline = 0;
    moveCountdown = movementDelay;
    needsActivation = true;
    canWake = false;
    myController = object().component<EnemyController>();
    if (myController) myController->setDormant(true);
}

/// An enemy that has not come yet need not leave.
void MovementSplineFollower::flee() {
    if (needsActivation) return cull();
    Movement::flee();
}

void MovementSplineFollower::updateWhileAlive() {
    if (!splineToFollow) return ZDebug::LogError("SPLINE IS NULL ", object().name);
    if (!canWake) return;
    // The exchange clears the flag while testing it, so the enemy is woken only once per
    // attachment.
    if (std::exchange(needsActivation, false) && myController) myController->setDormant(false);
    distanceAlongSpline += way(speed);
    // A path of one place is at its end at once.
    const float length = splineToFollow->curveLength();
    // The share of the path flown, so 5 of 20 gives 0.25; the 2 counts as past the end and spares
    // a division by zero.
    const float fraction = length > 0 ? distanceAlongSpline / length : 2;
    splineToFollow->placeOnCurve(object(), fraction);
    if (fraction <= 1) return;
    if (loop)
        distanceAlongSpline = 0;
    else
        cull();
}

}  // namespace game
