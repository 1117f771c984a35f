/*
 * Moves an enemy in two phases, told apart by `homingMode`. It first flies to its zone and stays
 * with it until `countDown` runs out; then `dive` gives up the zone and turns it to the player,
 * and it flies straight on at `exitSpeed`. `restart` brings back the first phase.
 */
#include "enemies/zones/MovementZoneHoming.h"

#include "enemies/zones/ZoneController.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"

namespace game {

COMPONENT(MovementZoneHoming) {
    BASE(MovementZoneJumper);
    FIELD(exitSpeed);
    FIELD(redirectDuration);
    FIELD(turnSpeed);
}

namespace {

constexpr float kSettleTime = 0.6f;  // seconds between two changes of near and far

void reportLost(const char* what) {
    ZDebug::LogError(
        "[MovementZoneHoming] ", what,
        " is null while homingMode is true. This should never happen so something super bad has happened.");
}

}  // namespace

void MovementZoneHoming::restart() {
    MovementZoneJumper::restart();
    homingMode = true;
}

void MovementZoneHoming::updateWhileAlive() {
    if (!homingMode) return flyForward(way(exitSpeed));
    if (!zoneTarget) {
        reportLost("zoneTarget");
        // Without a zone the enemy skips the dive and flies on along its present heading from the
        // next update.
        homingMode = false;
        return;
    }
    moveToZone();
    checkForProximity();
    countDown -= Time::delta;
    if (countDown < 0) dive();
}

void MovementZoneHoming::checkForProximity() {
    proximityChangeCountdown -= Time::delta;
    if (proximityChangeCountdown > 0) return;
    // The pause starts only after a noticed change; until then every update looks again.
    if (noticeProximity(zoneTarget->position())) proximityChangeCountdown = kSettleTime;
}

void MovementZoneHoming::dive() {
    didExitZoneProximity();
    ZoneController::instance()->remove(*this);
    homingMode = false;
    // Aim is taken once, so the flight does not follow a player who moves away.
    if (const Ref<SceneObject> player = GameController::instance()->playerTarget)
        object().lookAt(player->position());
    else
        reportLost("GameController.instance.playerTarget");
}

}  // namespace game
