/*
 * Makes a gun from its blueprint and passes the ship's orders on to it.
 */
#include "player/guns/WeaponPowerupGun.h"

#include "engine/core/World.h"
#include "player/guns/PlayerGun.h"

namespace game {

RECORD(WeaponPowerupGun) {
    FIELD(powerupKey);
    FIELD(gunBlueprint);
    FIELD(damage);
}

// A second call would make another gun and lose hold of the first.
void WeaponPowerupGun::initGun(SceneObject& parent) {
    SceneObject& made = instantiate(*gunBlueprint, &parent);
    made.setLocalRotation(Quaternion::identity);
    made.setLocalScale(Vector3::one);
    gun = made.component<PlayerGun>();
}

void WeaponPowerupGun::activate() {
    if (!gun) return;
    gun->object().setActive(true);
    // A gun with customDamage keeps its own bulletDamage; otherwise this weapon's value is written
    // at each activation.
    if (!gun->customDamage) gun->bulletDamage = damage;
    gun->restart();
}

void WeaponPowerupGun::reset() {
    if (gun) gun->restart();
}

void WeaponPowerupGun::deactivate() {
    if (gun) gun->stop();
}

void WeaponPowerupGun::shoot(bool canShoot) {
    if (gun) gun->activateShooting(canShoot);
}

}  // namespace game
