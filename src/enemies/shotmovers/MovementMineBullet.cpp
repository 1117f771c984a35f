/*
 * Flies straight by plain frame time and explodes its Bullet once countdown is below zero.
 */
#include "enemies/shotmovers/MovementMineBullet.h"

#include "engine/draw/effects/ParticleSystem.h"
#include "foundation/debug/ZDebug.h"
#include "player/bullets/Bullet.h"

namespace game {

COMPONENT(MovementMineBullet) { BASE(MovementSaturnMissile); }

void MovementMineBullet::updateWhileAlive() {
    countdown -= Time::delta;
    if (countdown < 0) {
        const Ref<Bullet> bullet = object().component<Bullet>();
        // An exploded shot stops here, so it neither explodes twice nor flies on.
        if (!bullet || bullet->isExploded) return;
        bullet->explode(object());
        ZDebug::Log("BOOM!");
    }
    flyForward(speed * Time::delta);
}

}  // namespace game
