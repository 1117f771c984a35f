/*
 * Keeps an enemy at a fixed place of the view. Each update casts a ray from the main camera
 * through viewportPosition and takes the hit on the playerInput layer as the destination. Crossing
 * the 1 unit border around it flips isProximal, which sets the pace and, with the shooting flags,
 * the guns.
 */
#include "enemies/MovementFrustrum.h"

#include "enemies/EnemyController.h"
#include "engine/core/Random.h"
#include "engine/draw/Camera.h"
#include "engine/physics/Physics.h"
#include "gameflow/GameController.h"

namespace game {

COMPONENT(MovementFrustrum) {
    BASE(Movement);
    FIELD(viewportPosition);
    FIELD(hoversAroundZone);
    FIELD(hoverAmount);
    FIELD(hoverSpeed);
    FIELD(shootsWhileMoving);
    FIELD(shootsWhileInZone);
}

void MovementFrustrum::restart() {
    Movement::restart();
    isProximal = false;
}

void MovementFrustrum::updateWhileAlive() {
    const Ray ray = GameController::instance()->mainCamera->viewportRay(viewportPosition);
    const auto hit = World::current().get<Physics>().nearest(ray, 150, layers("playerInput"));
    // With no hit within 150 units the enemy stays put for this update.
    if (!hit) return;
    destinationPosition = hit->point;
    // A new offset is drawn only once the old one is reached, which gives a drift instead of a
    // jitter.
    if (hoversAroundZone && distance(object().position(), destinationPosition + hoverOffset) < 0.25f)
        hoverOffset = {Random::range(-hoverAmount.x, hoverAmount.x), 0, Random::range(-hoverAmount.z, hoverAmount.z)};
    moveTo(destinationPosition + hoverOffset, way(isProximal ? hoverSpeed : speed));
    checkForProximity();
}

void MovementFrustrum::checkForProximity() {
    const bool isNear = distance(object().position(), destinationPosition) < 1;
    // Only a change goes on, so guns and message are not triggered again every frame.
    if (isNear == isProximal) return;
    isProximal = isNear;
    if (isNear)
        didEnterZoneProximity();
    else
        didExitZoneProximity();
}

void MovementFrustrum::didEnterZoneProximity() {
    object().send("enteredMovementZone");
    if (shootsWhileInZone && myEnemy) myEnemy->turnOnGuns(bulletSpeed);
}

void MovementFrustrum::didExitZoneProximity() {
    if (shootsWhileInZone && !shootsWhileMoving && myEnemy) myEnemy->deactivateGuns();
}

void MovementFrustrum::startEnemyGuns(float speedOfBullets) {
    // Kept even when nothing fires yet, because entering the zone needs it.
    bulletSpeed = speedOfBullets;
    if (shootsWhileMoving && myEnemy) myEnemy->turnOnGuns(bulletSpeed);
}

}  // namespace game
