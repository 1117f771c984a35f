/*
 * Moves itself to the player's x and z, keeping its own height, just before each bullet leaves.
 * restart only allows shooting and starts no loop, so a bomb falls only when a caller asks for the
 * shot.
 */
#include "player/guns/DrYesBigBombGun.h"

#include "gameflow/GameController.h"

namespace game {

COMPONENT(DrYesBigBombGun) {
    BASE(AutoGun);
    FIELD(gunID);
}

void DrYesBigBombGun::restart() {
    stopAll();
    canShoot = true;
}

void DrYesBigBombGun::stop() {
    stopAll();
    canShoot = false;
}

void DrYesBigBombGun::shootBullet() {
    thePlayer = GameController::instance()->playerTarget;
    const Vector3 target = thePlayer->position();
    object().setPosition({target.x, object().position().y, target.z});
    AutoGun::shootBullet();
}

}  // namespace game
