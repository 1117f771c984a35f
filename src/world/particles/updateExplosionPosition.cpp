/*
 * Moves the object along its local z axis to the distance between bullet and hit object, less the
 * padding: 10 and 0.5 give 9.5.
 */
#include "world/particles/updateExplosionPosition.h"

#include "player/bullets/Bullet.h"

namespace game {

COMPONENT(updateExplosionPosition) { FIELD(paddingDistance); }

void updateExplosionPosition::start() { myBullet = object().componentAbove<Bullet>(); }

void updateExplosionPosition::update() {
    if (!myBullet || !myBullet->myHitObject) return;
    const float way = distance(myBullet->object().localPosition(), myBullet->myHitObject->localPosition());
    object().setLocalPosition({0, 0, way - paddingDistance});
}

}  // namespace game
