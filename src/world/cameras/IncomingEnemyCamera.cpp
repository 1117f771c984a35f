/*
 * Rides along as a child of a newly arrived enemy, at a fixed offset and facing it, while the
 * cockpit is visible. Spawn notifications choose whom to watch, update() lets go after
 * maxDisplayTime, and being disabled lets go one frame later.
 */
#include "world/cameras/IncomingEnemyCamera.h"

#include "enemies/EnemyController.h"
#include "enemies/deaths/CollectableDeathHandler.h"
#include "enemies/deaths/PowerupDeathHandler.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "screens/cockpit/Cockpit.h"

namespace game {

COMPONENT(IncomingEnemyCamera) {
    FIELD(relativePos);
    FIELD(minDisplayTime);
    FIELD(maxDisplayTime);
}

void IncomingEnemyCamera::created() {
    object().setLocalPosition(relativePos);
    // Seen from the offset, the enemy lies the opposite way: from (0, 3, 4) the camera looks along
    // (0, -3, -4).
    object().setLocalRotation(Quaternion::look(-relativePos));
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "FirstPlayerInputNotification", &IncomingEnemyCamera::flightBegins);
    server.addObserver(*this, "TutorialWillStartNotification", &IncomingEnemyCamera::flightBegins);
    server.addObserver(*this, "CockpitCameOrWentNotification", &IncomingEnemyCamera::cockpitCameOrWent);
    server.addObserver(*this, "EnemyWasSpawnedNotification", &IncomingEnemyCamera::enemyWasSpawned);
    // Off until a flight begins. The observers above switch it on again, so they have to be
    // registered by now.
    object().setActive(false);
}

void IncomingEnemyCamera::flightBegins() {
    if (*Cockpit::visible) object().setActive(true);
}

void IncomingEnemyCamera::cockpitCameOrWent() {
    object().setActive(*Cockpit::visible && GameController::instance()->playerIsActive);
}

void IncomingEnemyCamera::enemyWasSpawned(Ref<EnemyController> enemy) {
    if (!*Cockpit::visible || !enemy || enemy->object().component<PowerupDeathHandler>()) return;
    // Until minDisplayTime is over, only a healthier enemy takes the camera: while one with 50
    // health is on show, another with 50 is passed over and one with 51 is taken.
    const bool isOldNews = Time::now - lastSpawnTime > minDisplayTime;
    if (lastSpawnedEnemy && !isOldNews && enemy->health <= lastSpawnedEnemy->health) return;
    lastSpawnedEnemy = enemy;
    lastSpawnTime = Time::now;
    // The local offset set in created() holds for each new parent, so it is not set again.
    object().setParent(&enemy->object(), false);
}

void IncomingEnemyCamera::update() {
    if (!*Cockpit::visible || !lastSpawnedEnemy || Time::now - lastSpawnTime <= maxDisplayTime) return;
    lastSpawnedEnemy = nullptr;
    leave();
}

void IncomingEnemyCamera::leave() { object().setParent(nullptr, false); }

// An enemy that goes back to its pool must not take the camera along.
void IncomingEnemyCamera::disabled() {
    // The GameController runs the wait, as this object has just been switched off. The camera may
    // be gone by the next frame, hence the test of self.
    const Ref<IncomingEnemyCamera> self = this;
    if (const Ref<GameController> game = GameController::instance())
        AnimationHelper::playOnNextFrame(game, [self] {
            if (self) self->leave();
        });
}

}  // namespace game
