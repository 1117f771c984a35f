/*
 * Fires a set of guns when an enemy dies or a bullet bursts. Each entry of guns must be set, as
 * none is checked for null.
 */
#include "enemies/ShootOnDeathHandler.h"

#include "enemies/EnemyController.h"
#include "foundation/AnimationHelper.h"
#include "player/AutoGun.h"

namespace game {

COMPONENT(ShootOnDeathHandler) {
    BASE(EnemyDeathHandler);
    FIELD(guns);
}
COMPONENT(ShootOnBulletExplodeHandler) {
    FIELD(guns);
    MESSAGE(bulletDidExplode);
}

void ShootOnDeathHandler::handleDeath(EnemyController& enemy, std::function<void()> completion) {
    for (const Ref<AutoGun>& gun : guns) gun->shootOnce();
    enemy.defaultDeath();
    // The completion is held back for 2 seconds, counted from the start of the default death.
    AnimationHelper::playAfterDelay(this, 2, std::move(completion));
}

void ShootOnBulletExplodeHandler::bulletDidExplode() {
    for (const Ref<AutoGun>& gun : guns) gun->shootOnce();
}

}  // namespace game
