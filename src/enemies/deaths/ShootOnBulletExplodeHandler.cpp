/*
 * Fires each gun once when the bullet explodes.
 */
#include "enemies/deaths/ShootOnBulletExplodeHandler.h"

#include "player/bullets/Bullet.h"
#include "player/guns/AutoGun.h"

namespace game {

COMPONENT(ShootOnBulletExplodeHandler) {
    FIELD(guns);
    MESSAGE(bulletDidExplode);
}

void ShootOnBulletExplodeHandler::bulletDidExplode() {
    const Ref<Bullet> bullet = object().component<Bullet>();
    for (const Ref<AutoGun>& gun : guns) {
        // The new shots carry the ID of whoever fired the bullet; without a Bullet the guns keep
        // theirs.
        if (bullet) gun->enemyID = bullet->firedBy;
        gun->shootOnce();
    }
}

}  // namespace game
