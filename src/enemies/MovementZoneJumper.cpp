/*
 * Sends an enemy from zone to zone. swapZones asks the ZoneController for a place, whose callback
 * sets zoneTarget; until then updates do nothing. The countdown runs only within 1 unit of the
 * zone, and once below zero the next zone is asked for. Dying, being culled and fleeing all take
 * the enemy off the ZoneController.
 */
#include "enemies/MovementZoneJumper.h"

#include "enemies/EnemyController.h"
#include "enemies/ZoneController.h"
#include "engine/core/Random.h"

namespace game {

COMPONENT(MovementZoneJumper) {
    BASE(Movement);
    FIELD(zoneType);
    FIELD(loiterTime);
    FIELD(hoversAroundZone);
    FIELD(hoverAmount);
    FIELD(shootsWhileMoving);
    FIELD(shootsWhileInZone);
    MESSAGE(enemyDidDie);
    MESSAGE(enemyDidCull);
}

void MovementZoneJumper::restart() {
    Movement::restart();
    isProximal = false;
    // Cleared before swapZones, or a zone handed over at once would be lost.
    zoneTarget = nullptr;
    swapZones();
}

void MovementZoneJumper::swapZones() {
    countDown = loiterTime;
    // The callback captures a bare this, so it must not be called after this component is gone.
    ZoneController::instance()->lookingForZone(*this, zoneType,
                                               [this](const Ref<SceneObject>& zone) { zoneTarget = zone; });
}

void MovementZoneJumper::moveToZone() {
    Vector3 from = object().position();
    // The random shift is added to the position itself in each update, not kept as an offset.
    if (hoversAroundZone)
        from += {Random::range(-hoverAmount.x, hoverAmount.x), 0, Random::range(-hoverAmount.z, hoverAmount.z)};
    object().setPosition(moveTowards(from, zoneTarget->position(), way(speed)));
}

void MovementZoneJumper::updateWhileAlive() {
    if (!zoneTarget) return;
    moveToZone();
    checkForProximity();
    if (countDown < 0) swapZones();
}

void MovementZoneJumper::checkForProximity() {
    const bool isNear = distance(object().position(), zoneTarget->position()) < 1;
    // Travel time is not counted: with loiterTime 5 the enemy spends 5 seconds near the zone
    // however long the flight took.
    if (isNear) countDown -= Time::delta;
    if (isNear == isProximal) return;
    isProximal = isNear;
    if (isNear)
        didEnterZoneProximity();
    else
        didExitZoneProximity();
}

void MovementZoneJumper::didEnterZoneProximity() {
    if (!canUpdate) return;
    object().send("enteredMovementZone");
    if (shootsWhileInZone && myEnemy) myEnemy->turnOnGuns(bulletSpeed);
}

void MovementZoneJumper::didExitZoneProximity() {
    if (shootsWhileInZone && !shootsWhileMoving && myEnemy) myEnemy->deactivateGuns();
}

void MovementZoneJumper::startEnemyGuns(float speedOfBullets) {
    bulletSpeed = speedOfBullets;
    if (shootsWhileMoving && myEnemy) myEnemy->turnOnGuns(bulletSpeed);
}

void MovementZoneJumper::flee() {
    ZoneController::instance()->remove(*this);
    Movement::flee();
}

void MovementZoneJumper::enemyDidDie() { ZoneController::instance()->remove(*this); }

void MovementZoneJumper::enemyDidCull() {
    ZoneController::instance()->remove(*this);
    // Called directly, as no further update may notice the exit and turn off the guns.
    didExitZoneProximity();
}

}  // namespace game
