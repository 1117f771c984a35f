#pragma once
#include "foundation/OnlyOne.h"
#include "foundation/pools/ActorObjectPool.h"

namespace game {

class Bullet;

/// Hands out all bullets and takes back those that are spent.
class BulletController : public Component {
public:
    static Ref<BulletController> instance() { return onlyOne<BulletController>(); }

    /// The way of ordinary guns. Nothing happens while the game is paused.
    static void shootBullet(const Ref<Bullet>& bulletTemplate, SceneObject& gunTransform, float bulletDamage,
                            float bulletSpeed, const std::string& firedByID);
    static Ref<SceneObject> pooledBullet(const Ref<SceneObject>& bulletTemplate);
    /// A speed of 0 or less keeps the bullet's own.
    void spawnBullet(Bullet& bullet, SceneObject& gunTransform, float bulletDamage, float bulletSpeed);

    void start() override;

private:
    void gameShouldClear();
    Routine sweep();

    ActorObjectPool objectPool;
};

}  // namespace game
