/*
 * Pins a shot to the gun transform its Bullet names, and culls it once the enemy above that gun is
 * killed.
 */
#include "enemies/movers/MovementFixedPosition.h"

#include "enemies/EnemyController.h"
#include "player/bullets/Bullet.h"

namespace game {

COMPONENT(MovementFixedPosition) { BASE(Movement); }

void MovementFixedPosition::restart() {
    Movement::restart();
    // Looked up at each restart, as a reused shot may come from another gun.
    const Ref<Bullet> bullet = object().component<Bullet>();
    fireTransform = bullet ? bullet->originalGunTransform : nullptr;
    carrier_ = fireTransform ? fireTransform->componentAbove<EnemyController>() : nullptr;
}

void MovementFixedPosition::updateWhileAlive() {
    if (carrier_ && carrier_->killed) return cull();
    if (fireTransform) object().setPosition(fireTransform->position());
}

}  // namespace game
