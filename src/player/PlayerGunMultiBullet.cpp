/*
 * Fires one bullet per call, each from the next muzzle in turn. A muzzle takes the blueprint of
 * the same number, or the gun's common one where the list is too short.
 */
#include "player/PlayerGunMultiBullet.h"

#include "player/Bullet.h"
#include "player/BulletController.h"
#include "world/SoundController.h"

namespace game {

COMPONENT(PlayerGunMultiBullet) {
    BASE(PlayerGun);
    FIELD(bulletBlueprints);
}

void PlayerGunMultiBullet::shootBullet() {
    if (firingTransforms.empty()) return;
    auto muzzle = std::size_t(bulletToShootThisTime);
    if (muzzle >= firingTransforms.size()) muzzle = 0;
    BulletController::shootBullet(muzzle < bulletBlueprints.size() ? bulletBlueprints[muzzle] : bulletBlueprint,
                                  *firingTransforms[muzzle], bulletDamage, bulletSpeed, owner);
    SoundController::playSoundEvent(shootSound);
    // Left unwrapped: after the last of 3 muzzles it is 3, which the next call turns into 0.
    bulletToShootThisTime = int(muzzle) + 1;
}

}  // namespace game
