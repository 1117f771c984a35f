/*
 * Launches only when the single random pick of a granted turn bears enemyTargetName; a pick with
 * another name uses up the turn.
 */
#include "player/bullets/EnemyHealingSingleTargetMissile.h"

#include "gameflow/GameController.h"

namespace game {

COMPONENT(EnemyHealingSingleTargetMissile) {
    BASE(AlternatingGun);
    FIELD(enemyTargetName);
}

void EnemyHealingSingleTargetMissile::shootBullet() {
    if (!takesThisTurn()) return;
    const Ref<SceneObject> target = GameController::instance()->randomEnemyTarget();
    if (target && target->name == enemyTargetName) launchMissile(bulletDamage, target, enemyID);
}

}  // namespace game
