/*
 * Keeps the proximity state and the gun rules for derived movers, which do the flying and report
 * through noticeProximity. Crossing a distance of 1 from the station calls the enter or exit hook.
 */
#include "enemies/movers/MovementToStation.h"

#include "enemies/EnemyController.h"
#include "engine/core/Random.h"

namespace game {

COMPONENT(MovementToStation) {
    BASE(Movement);
    FIELD(hoversAroundZone);
    FIELD(hoverAmount);
    FIELD(shootsWhileMoving);
    FIELD(shootsWhileInZone);
}

void MovementToStation::restart() {
    Movement::restart();
    // A restarted enemy counts as far away, so its next arrival calls the enter hook again.
    isProximal = false;
}

Vector3 MovementToStation::randomHoverAmount() const {
    const float x = Random::range(-hoverAmount.x, hoverAmount.x);
    return {x, 0, Random::range(-hoverAmount.z, hoverAmount.z)};
}

bool MovementToStation::noticeProximity(const Vector3& station) {
    const bool isNear = distance(object().position(), station) < 1;
    // Only a change goes on, so the hooks run once per crossing and not at each update.
    if (isNear == isProximal) return false;
    isProximal = isNear;
    if (isNear)
        didEnterZoneProximity();
    else
        didExitZoneProximity();
    return true;
}

void MovementToStation::didEnterZoneProximity() {
    if (!canUpdate) return;
    object().send("enteredMovementZone");
    if (shootsWhileInZone && myEnemy) myEnemy->turnOnGuns(bulletSpeed);
}

void MovementToStation::didExitZoneProximity() {
    // Guns that also fire on the way stay on.
    if (shootsWhileInZone && !shootsWhileMoving && myEnemy) myEnemy->deactivateGuns();
}

void MovementToStation::startEnemyGuns(float speedOfBullets) {
    bulletSpeed = speedOfBullets;
    if (shootsWhileMoving && myEnemy) myEnemy->turnOnGuns(bulletSpeed);
}

}  // namespace game
