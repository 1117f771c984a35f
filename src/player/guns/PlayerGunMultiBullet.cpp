/*
 * Fires one bullet per shot, going through the muzzles in order.
 */
#include "player/guns/PlayerGunMultiBullet.h"

#include "player/bullets/Bullet.h"
#include "player/bullets/BulletController.h"
#include "world/sound/SoundController.h"

namespace game {

COMPONENT(PlayerGunMultiBullet) {
    BASE(PlayerGun);
    FIELD(bulletBlueprints);
}

void PlayerGunMultiBullet::shootBullet() {
    if (firingTransforms.empty()) return;
    auto muzzle = std::size_t(bulletToShootThisTime);
    // After a full round the stored index is one past the end: with three muzzles it runs 0, 1, 2,
    // 3, and the 3 becomes 0 here.
    if (muzzle >= firingTransforms.size()) muzzle = 0;
    BulletController::shootBullet(muzzle < bulletBlueprints.size() ? bulletBlueprints[muzzle] : bulletBlueprint,
                                  *firingTransforms[muzzle], bulletDamage, bulletSpeed, owner);
    SoundController::playSoundEvent(shootSound);
    bulletToShootThisTime = int(muzzle) + 1;
}

}  // namespace game
