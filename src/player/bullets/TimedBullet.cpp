/*
 * Turns the collider off at reset, so a subclass must turn it on when its warning ends.
 */
#include "player/bullets/TimedBullet.h"

namespace game {

COMPONENT(TimedBullet) {
    BASE(Bullet);
    FIELD(timeToPrep);
    FIELD(timeToLive);
}

void TimedBullet::reset() {
    Bullet::reset();
    enableCollider(false);
}

void TimedBullet::explode(const Ref<SceneObject>& hitObject) {
    Bullet::explode(hitObject);
    bullet->setActive(true);
}

}  // namespace game
