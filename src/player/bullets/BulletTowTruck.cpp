/*
 * Ends its flight at the first hit and hooks up to two enemies in range. The blast waits until the
 * first hook reports back, or comes at once if nobody is near.
 */
#include "player/bullets/BulletTowTruck.h"

#include "enemies/EnemyController.h"
#include "enemies/EnemyInfoController.h"
#include "player/bullets/TowHook.h"
#include "world/sound/SoundController.h"

namespace game {

COMPONENT(BulletTowTruck) {
    BASE(KnockbackBullet);
    FIELD(towRange);
    FIELD(towHookA);
    FIELD(towHookB);
    FIELD(boomSound);
}

void BulletTowTruck::reset() {
    Bullet::reset();
    towHookA->reset();
    towHookB->reset();
}

void BulletTowTruck::explode(const Ref<SceneObject>&) {
    // The body stays visible during the pull; `blowUp` hides it.
    stopFlying();
    const auto enemies = EnemyInfoController::instance()->enemiesWithinRange(object().position(), towRange);
    if (enemies.empty())
        blowUp();
    else
        towHookA->grabAndPull(enemies[0], [this] { blowUp(); });
    // The empty callback keeps the second hook from causing another blast.
    if (enemies.size() > 1) towHookB->grabAndPull(enemies[1], {});
    playHitSound();
}

void BulletTowTruck::blowUp() {
    bullet->setActive(false);
    playExplosion();
    if (boomSound != SoundEventType::none) SoundController::playSoundEvent(boomSound);
    cleanUpAfter(explostionTimeToLive);
    knockback();
}

}  // namespace game
