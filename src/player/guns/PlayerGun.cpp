/*
 * Fires one bullet from each of its muzzles per shot and runs the muzzle flash, either in step
 * with activateShooting or, for sequence shots, by a countdown that each shot refills. It also
 * launches single missiles for guns that aim at a target. muzzleIsFlashing and waitingToStop are
 * shared by the routines that start and hide the flash, so restart and stop set them anew.
 */
#include "player/guns/PlayerGun.h"

#include "enemies/shotmovers/MovementSaturnMissile.h"
#include "engine/draw/effects/ParticleSystem.h"
#include "player/bullets/Bullet.h"
#include "player/bullets/BulletController.h"
#include "world/sound/SoundController.h"

namespace game {

COMPONENT(PlayerGun) {
    BASE(AutoGun);
    FIELD(muzzleSystems);
    FIELD(gunLevel);
    FIELD(isMainGun);
    FIELD(wingCatMuzzleFlash);
    FIELD(GunType);
    FIELD(firingTransforms);
}

void PlayerGun::created() {
    for (const Ref<ParticleSystem>& system : muzzleSystems) system->object().setActive(false);
}

void PlayerGun::restart() {
    AutoGun::restart();
    // AutoGun::restart has just ended the routines, among them any hideMuzzle that would have
    // cleared this flag. Left true, it would keep activateMuzzleFlash from hiding the flash.
    waitingToStop = false;
    // A gun without muzzles of its own fires from where it is; the entry stays in the list for
    // later restarts.
    if (firingTransforms.empty()) firingTransforms.push_back(object());
    activateMuzzleFlash(false);
}

void PlayerGun::stop() {
    AutoGun::stop();
    waitingToStop = false;
    activateMuzzleFlash(false);
}

void PlayerGun::activateShooting(bool shoots) {
    // Only a change touches the flash, so repeated calls with the same value do not start it
    // afresh.
    if (shoots != canShoot) activateMuzzleFlash(shoots);
    canShoot = shoots;
}

void PlayerGun::shootBullet() {
    if (wingCatMuzzleFlash) activateWingCatMuzzleFlash();
    for (const Ref<SceneObject>& muzzle : firingTransforms) {
        // Counted for each muzzle, not each round: with two muzzles and every third bullet red,
        // the first red one leaves the first muzzle in the second round.
        const bool isRed = increaseBulletDamage();
        BulletController::shootBullet(isRed ? redBulletBlueprint : bulletBlueprint, *muzzle,
                                      isRed ? newBulletDamage() : bulletDamage, bulletSpeed, owner);
    }
    SoundController::playSoundEvent(shootSound);
    static const Name autogunDidShoot("autogunDidShoot");
    object().send(autogunDidShoot);
}

void PlayerGun::launchMissile(float damage, const Ref<SceneObject>& target, const std::string& firedBy) {
    if (!bulletBlueprint) return;
    const Ref<SceneObject> missile = BulletController::pooledBullet(bulletBlueprint->object());
    // If the pool gives nothing, the shot is dropped without a sound.
    if (!missile) return;
    Bullet& bullet = *missile->component<Bullet>();
    bullet.firedBy = firedBy;
    BulletController::instance()->spawnBullet(bullet, object(), damage, -1);
    // Homing is optional: without a mover or a target the missile is still launched.
    if (const Ref<MovementSaturnMissile> mover = missile->component<MovementSaturnMissile>(); mover && target)
        mover->targetEnemy(target);
    handleSoundEvent();
}

// bulletsPerSecond must be above 0, since it is a divisor. The countdown is set to the gap between
// shots, and a flash that is already running is kept going, not started twice.
void PlayerGun::shootSequenceBullet(float bulletsPerSecond) {
    shootBullet();
    muzzleCountdown = 1 / bulletsPerSecond;
    if (!muzzleIsFlashing) run(flashMuzzle());
}

Routine PlayerGun::flashMuzzle() {
    activateMuzzleFlash(true);
    // At 4 bullets a second the countdown starts at 0.25 and takes three steps to fall below 0, so
    // the flash outlasts the final shot by about 0.3 seconds.
    while (muzzleCountdown > 0) {  // the next shot raises it again during the wait
        muzzleCountdown -= 0.1f;
        co_await seconds(0.1);
    }
    activateMuzzleFlash(false);
}

void PlayerGun::activateMuzzleFlash(bool active) {
    muzzleIsFlashing = active;
    for (const Ref<ParticleSystem>& system : muzzleSystems) {
        if (active) {
            playWhole(*system);
        } else {
            system->stop();
            if (!waitingToStop) run(hideMuzzle(system));
        }
    }
}

Routine PlayerGun::hideMuzzle(Ref<ParticleSystem> system) {
    waitingToStop = true;
    co_await seconds(system->duration);
    waitingToStop = false;
    // The flash may have come on again during the wait; then the object has to stay active.
    if (!muzzleIsFlashing) system->object().setActive(false);
}

void PlayerGun::activateWingCatMuzzleFlash() {
    for (const Ref<ParticleSystem>& system : muzzleSystems) playWhole(*system);
}

void PlayerGun::playWhole(ParticleSystem& system) {
    system.object().setActive(true);
    system.play();
}

}  // namespace game
