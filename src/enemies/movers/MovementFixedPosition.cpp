#include "enemies/movers/MovementFixedPosition.h"

#include "player/bullets/Bullet.h"

namespace game {

COMPONENT(MovementFixedPosition) { BASE(Movement); }

void MovementFixedPosition::restart() {
    Movement::restart();
    const Ref<Bullet> bullet = object().component<Bullet>();
    fireTransform = bullet ? bullet->originalGunTransform : nullptr;
}

void MovementFixedPosition::updateWhileAlive() {
    if (fireTransform) object().setPosition(fireTransform->position());
}

}  // namespace game
