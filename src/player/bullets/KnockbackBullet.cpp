/*
 * Passes the bullet's position, power and damage on to EnemyInfoController; a subclass calls
 * knockback when its own hit should be felt.
 */
#include "player/bullets/KnockbackBullet.h"

#include "enemies/EnemyInfoController.h"

namespace game {

COMPONENT(KnockbackBullet) {
    BASE(Bullet);
    FIELD(explosionPower);
    FIELD(explosionDamage);
}

void KnockbackBullet::knockback() {
    EnemyInfoController::instance()->knockbackAllActiveEnemies(object().position(), explosionPower, explosionDamage);
}

}  // namespace game
