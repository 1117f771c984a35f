/*
 * Makes a bullet that touches this pickup explode, unless it already has, and passes this object
 * to the explosion.
 */
#include "player/pickups/PowerupDestructable.h"

#include "engine/physics/Collider.h"
#include "player/bullets/Bullet.h"

namespace game {

COMPONENT(PowerupDestructable) {}

void PowerupDestructable::contactBegan(Collider& other) {
    const Ref<Bullet> bullet = other.object().component<Bullet>();
    if (bullet && !bullet->isExploded) bullet->explode(object());
}

}  // namespace game
