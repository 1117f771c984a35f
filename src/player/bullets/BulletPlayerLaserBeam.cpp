/*
 * Switches a lasting beam on and off instead of sending a bullet away. `activateBullet` widens it,
 * turns its collider on and starts a timer; `update` counts that down and resets the beam.
 */
#include "player/bullets/BulletPlayerLaserBeam.h"

#include "engine/draw/effects/ParticleSystem.h"
#include "gameflow/PlayTime.h"

namespace game {

COMPONENT(BulletPlayerLaserBeam) {
    BASE(KnockbackBullet);
    FIELD(timeEnabled);
    FIELD(muzzleFlash);
}

void BulletPlayerLaserBeam::reset() {
    Bullet::reset();
    bullet->setLocalScale({0.1f, 0.1f, 1});
    // Has to follow the base reset, which turns the collider on.
    enableCollider(false);
    myHitObject = nullptr;
    bulletIsActive = false;
    activatedTimeCounter = 0;
    muzzleFlash->stop();
}

void BulletPlayerLaserBeam::activateBullet() {
    if (bulletIsActive) return;
    bullet->setLocalScale(Vector3::one);
    enableCollider(true);
    muzzleFlash->play();
    bulletIsActive = true;
    activatedTimeCounter = timeEnabled;
}

void BulletPlayerLaserBeam::update() {
    Bullet::update();
    if (activatedTimeCounter <= 0 || playStandsStill()) return;
    activatedTimeCounter -= Time::delta;
    if (activatedTimeCounter <= 0) reset();
}

void BulletPlayerLaserBeam::explode(const Ref<SceneObject>& hitObject) {
    // No `stopFlying` and no clean-up here: a hit leaves the beam on until its time is over.
    myHitObject = hitObject;
    playExplosion(hitObject);
    knockback();
    playHitSound();
}

void BulletPlayerLaserBeam::playerHasDied() {
    reset();
    cleanUp();
}

}  // namespace game
