/*
 * Fires by keeping one pooled beam and switching it on again with each shot, spawning another only
 * when the kept one can no longer be used.
 */
#include "player/guns/PlayerGunLaserBeam.h"

#include "foundation/NotificationServer.h"
#include "player/bullets/BulletController.h"
#include "player/bullets/BulletPlayerLaserBeam.h"

namespace game {

COMPONENT(PlayerGunLaserBeam) { BASE(AlternatingGun); }

void PlayerGunLaserBeam::created() {
    AlternatingGun::created();
    NotificationServer::instance().addObserver(*this, "PlayerDidDieNotification", &PlayerGunLaserBeam::resetBulletFire);
}

void PlayerGunLaserBeam::restart() {
    AlternatingGun::restart();
    resetBulletFire();
}

void PlayerGunLaserBeam::shootBullet() {
    if (!takesThisTurn()) return;
    // A pooled beam can be inactive, or active again for some other gun, so its state and the gun
    // it came from are both compared before it is reused.
    const bool isMine = theBullet && theBullet->object().isActive() && theBullet->originalGunTransform == &object();
    if (!isMine) {  // none yet, or it went back to the pool when the run was cleared
        theBullet = BulletController::pooledBullet(bulletBlueprint->object())->component<BulletPlayerLaserBeam>();
        theBullet->firedBy = owner;
        BulletController::instance()->spawnBullet(*theBullet, object(), bulletDamage, -1);
    }
    theBullet->activateBullet();
    handleSoundEvent();
}

}  // namespace game
