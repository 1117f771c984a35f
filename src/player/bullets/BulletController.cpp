/*
 * Takes bullets from one shared pool, aims and arms them, and gathers them in again. A shot runs
 * from `shootBullet` through the pool to `spawnBullet`. Bullets come back when a routine finds
 * them inactive, or all at once when the game is cleared.
 */
#include "player/bullets/BulletController.h"

#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "player/bullets/Bullet.h"

namespace game {

COMPONENT(BulletController) {}

void BulletController::start() {
    NotificationServer::instance().addObserver(*this, "GameShouldClearNotification",
                                               &BulletController::gameShouldClear);
    run(sweep());
}

void BulletController::shootBullet(const Ref<Bullet>& bulletTemplate, SceneObject& gunTransform, float bulletDamage,
                                   float bulletSpeed, const std::string& firedByID) {
    if (GameController::instance()->gameIsPaused || !bulletTemplate) return;
    const Ref<SceneObject> object = pooledBullet(bulletTemplate->object());
    if (!object) return;
    Bullet& bullet = *object->component<Bullet>();
    bullet.firedBy = firedByID;
    // `spawnBullet` does not test for a pause itself; a caller that uses it directly has to.
    instance()->spawnBullet(bullet, gunTransform, bulletDamage, bulletSpeed);
}

Ref<SceneObject> BulletController::pooledBullet(const Ref<SceneObject>& bulletTemplate) {
    return instance()->objectPool.nextObjectThatMatches(bulletTemplate);
}

void BulletController::spawnBullet(Bullet& bullet, SceneObject& gunTransform, float bulletDamage, float bulletSpeed) {
    bullet.object().setActive(true);
    bullet.setDirection(gunTransform);
    bullet.reset();
    // Damage and speed are set after the reset, so that they apply to the flight just begun.
    bullet.damage = bulletDamage;
    if (bulletSpeed > 0) bullet.setBulletSpeed(bulletSpeed);
    bullet.object().setParent(&object());
    // Comes last, so that the bullet's own start finds its place, damage and parent already set.
    bullet.bulletDidShoot();
}

void BulletController::gameShouldClear() { objectPool.returnAllObjects(); }

Routine BulletController::sweep() {
    for (;;) {
        objectPool.returnInactiveObjects();
        // A spent bullet can lie inactive for about 0.2 s before it is free to be reused.
        co_await seconds(0.2);
    }
}

}  // namespace game
