/*
 * Leaves the bolt flying at a hit: `isExploded` stays false, so it can strike further targets
 * until its clean-up comes.
 */
#include "player/bullets/BulletLaserWing.h"

namespace game {

COMPONENT(BulletLaserWing) { BASE(KnockbackBullet); }

void BulletLaserWing::reset() {
    Bullet::reset();
    myHitObject = nullptr;
}

void BulletLaserWing::explode(const Ref<SceneObject>& hitObject) {
    myHitObject = hitObject;
    playExplosion(hitObject);
    cleanUpAfter(explostionTimeToLive);
    knockback();
    playHitSound();
}

}  // namespace game
