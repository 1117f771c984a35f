/*
 * Counts the bullets that strike this one. Each striker explodes at once, this bullet only when
 * its hit points are used up.
 */
#include "player/bullets/BulletDestructor.h"

#include "engine/physics/Collider.h"
#include "player/bullets/Bullet.h"

namespace game {

COMPONENT(BulletDestructor) { FIELD(hitPoints); }

void BulletDestructor::reset() {
    currentHP = hitPoints;
    enableCollider(true);
}

void BulletDestructor::enableCollider(bool enabled) {
    if (!theCollider) theCollider = object().component<Collider>();
    theCollider->setEnabled(enabled);
}

void BulletDestructor::contactBegan(Collider& other) {
    if (!myBullet) myBullet = object().component<Bullet>();
    const Ref<Bullet> hitBy = other.object().component<Bullet>();
    if (!hitBy || hitBy->isExploded || myBullet->isExploded) return;
    --currentHP;
    hitBy->explode(object());
    // With 3 hit points, the first two strikers explode alone; the third takes this bullet with
    // it.
    if (currentHP > 0) return;
    myBullet->explode(hitBy->object());
    enableCollider(false);
}

}  // namespace game
