#include "player/bullets/SmashBullet.h"

#include "enemies/EnemyController.h"

namespace game {

COMPONENT(SmashBullet) {
    BASE(Bullet);
    FIELD(parentToFollow);
    FIELD(firedBy);  // in content, since no gun fires this one
}

void SmashBullet::created() {
    Bullet::created();
    enemy_ = object().componentAbove<EnemyController>();
}

void SmashBullet::update() {
    isExploded = enemy_ && enemy_->killed;  // a boss is seen for a second after his death
    if (parentToFollow) object().setPosition(parentToFollow->position());
}

}  // namespace game
