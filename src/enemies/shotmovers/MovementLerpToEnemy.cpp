/*
 * Holds the object on the muzzle and swings it towards an enemy, with the target search and the
 * timer of its base but not its flight.
 */
#include "enemies/shotmovers/MovementLerpToEnemy.h"

#include "player/bullets/Bullet.h"

namespace game {

COMPONENT(MovementLerpToEnemy) { BASE(MovementPlayerMissile); }

void MovementLerpToEnemy::restart() {
    MovementPlayerMissile::restart();
    const Ref<Bullet> bullet = object().component<Bullet>();
    fireTransform = bullet ? bullet->originalGunTransform : nullptr;
}

void MovementLerpToEnemy::updateWhileAlive() {
    // A killed target is replaced at once, while the base gives up the chase.
    if (!enemyTargeted || isLost(enemyTargeted)) enemyTargeted = pickTarget();
    if (!enemyTargeted) return;
    if (countdown < 0 || !fireTransform) return object().setActive(false);
    object().setPosition(fireTransform->position());
    // Runs only while there is a target, so a beam without one does not age.
    countdown -= Time::delta;
    const Quaternion heading = Quaternion::look(enemyTargeted->position() - object().position());
    object().setRotation(lerp(object().rotation(), heading, Time::delta * accelerationRate));
}

}  // namespace game
