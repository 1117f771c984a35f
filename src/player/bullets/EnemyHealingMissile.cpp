/*
 * Sends a missile after a random enemy on the turns that takesThisTurn grants. When there is no
 * target, or the pick is the gun's own carrier, that turn passes without a shot or a second pick.
 */
#include "player/bullets/EnemyHealingMissile.h"

#include "enemies/EnemyController.h"
#include "gameflow/GameController.h"

namespace game {

COMPONENT(EnemyHealingMissile) {
    BASE(AlternatingGun);
    FIELD(thisEnemy);
}

void EnemyHealingMissile::shootBullet() {
    if (!takesThisTurn()) return;
    const Ref<SceneObject> target = GameController::instance()->randomEnemyTarget();
    if (!target || (thisEnemy && target == &thisEnemy->object())) return;
    activateWingCatMuzzleFlash();
    launchMissile(bulletDamage, target, enemyID);
}

}  // namespace game
