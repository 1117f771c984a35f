#include "player/bullets/SmashBullet.h"

namespace game {

COMPONENT(SmashBullet) {
    BASE(Bullet);
    FIELD(parentToFollow);
    FIELD(firedBy);  // no gun tells it
}

void SmashBullet::update() {
    if (parentToFollow) object().setPosition(parentToFollow->position());
}

}  // namespace game
