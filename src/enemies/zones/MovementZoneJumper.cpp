/*
 * Flies an enemy to a zone that the ZoneController tells it through a callback, and counts down
 * only while it is near. When the count falls below zero it asks again, and flies on to the old
 * zone until the answer comes. Flight, death and culling take it off the controller's list, which
 * leaves the zone to others.
 */
#include "enemies/zones/MovementZoneJumper.h"

#include "enemies/zones/ZoneController.h"
#include "foundation/debug/ZDebug.h"

namespace game {

COMPONENT(MovementZoneJumper) {
    BASE(MovementToStation);
    FIELD(zoneType);
    FIELD(loiterTime);
    MESSAGE(enemyDidDie);
    MESSAGE(enemyDidCull);
}

void MovementZoneJumper::restart() {
    MovementToStation::restart();
    // A reused enemy would otherwise head for the zone of its last life; updateWhileAlive waits
    // while this is null.
    zoneTarget = nullptr;
    swapZones();
}

void MovementZoneJumper::swapZones() {
    countDown = loiterTime;
    ZoneController::instance()->lookingForZone(*this, zoneType,
                                               [this](const Ref<SceneObject>& zone) { zoneTarget = zone; });
}

void MovementZoneJumper::moveToZone() {
    Vector3 from = object().position();
    if (hoversAroundZone) from += randomHoverAmount();
    object().setPosition(moveTowards(from, zoneTarget->position(), way(speed)));
}

void MovementZoneJumper::updateWhileAlive() {
    if (!zoneTarget) return;
    moveToZone();
    checkForProximity();
    if (countDown < 0) swapZones();
}

void MovementZoneJumper::checkForProximity() {
    noticeProximity(zoneTarget->position());
    if (isProximal) countDown -= Time::delta;
}

void MovementZoneJumper::flee() {
    ZoneController::instance()->remove(*this);
    Movement::flee();
}

void MovementZoneJumper::enemyDidDie() { ZoneController::instance()->remove(*this); }

void MovementZoneJumper::enemyDidCull() {
    ZDebug::Log("enemyDidCull: -1 ", Ref(this).id());
    ZoneController::instance()->remove(*this);
    didExitZoneProximity();
}

}  // namespace game
