/*
 * Takes a beam through its stages: a line a tenth of its full width for timeToPrep seconds, then
 * full size with the collider on for timeToLive seconds, then cleanUp.
 */
#include "player/bullets/BulletUfoLaser.h"

#include "engine/draw/effects/ParticleSystem.h"
#include "gameflow/GameController.h"
#include "gameflow/PlayTime.h"
#include "player/PlayerController.h"

namespace game {

COMPONENT(BulletUfoLaser) {
    BASE(TimedBullet);
    FIELD(maintainAim);
    FIELD(myParticleSystem);
}

Routine BulletUfoLaser::burn() {
    bullet->setLocalScale({0.1f, 0.1f, 1});
    co_await secondsOfPlay(timeToPrep);
    bullet->setLocalScale(Vector3::one);
    enableCollider(true);
    if (myParticleSystem) myParticleSystem->play();
    if (maintainAim) run(keepAim());
    co_await secondsOfPlay(timeToLive);
    cleanUp();
}

Routine BulletUfoLaser::keepAim() {
    co_await nextFrame();
    const Ref<PlayerController> ship = GameController::instance()->player;
    if (!ship) co_return;
    const Vector3 muzzle = object().position();
    // The ship only lends its distance. The point lies straight ahead of the muzzle and is worked
    // out once, so the beam keeps to that spot even when the ship flies on.
    const Vector3 focusPoint = muzzle + object().forward() * distance(muzzle, ship->object().position());
    for (;;) {
        co_await nextFrame();
        object().lookAt(focusPoint);
    }
}

}  // namespace game
