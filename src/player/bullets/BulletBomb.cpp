/*
 * Bombs that add a knockback to their explosion. The plain one uses the full explosion of the base
 * class, while the pirate one assembles its own from the single steps.
 */
#include "player/bullets/BulletBomb.h"

#include "world/effects/VJPulsate.h"

namespace game {

COMPONENT(BulletBomb) { BASE(KnockbackBullet); }

COMPONENT(BulletJetsome) {
    BASE(BulletBomb);
    FIELD(headScalar);
}

COMPONENT(BulletBombPirate) { BASE(KnockbackBullet); }

void BulletBomb::explode(const Ref<SceneObject>& hitObject) {
    Bullet::explode(hitObject);
    knockback();
}

void BulletJetsome::reset() {
    BulletBomb::reset();
    if (headScalar) headScalar->reset();
}

void BulletBombPirate::explode(const Ref<SceneObject>&) {
    // Without `stopFlying`, `isExploded` stays false, so the next target is hit as well.
    playExplosion();
    cleanUpAfter(explostionTimeToLive);
    knockback();
    playHitSound();
}

}  // namespace game
