/*
 * Takes a boss from the pool, places it at this point and wakes it; the delay argument is not
 * used.
 */
#include "enemies/bosses/EnemyBossSpawnPoint.h"

#include "enemies/EnemyController.h"
#include "foundation/pools/ObjectFactory.h"

namespace game {

COMPONENT(EnemyBossSpawnPoint) { BASE(EnemySpawnPoint); }

Ref<SceneObject> EnemyBossSpawnPoint::spawnEnemy(const std::string& enemyID, float) {
    const Ref<SceneObject> boss = ObjectFactory::instance()->pooledObject(enemyID);
    if (!boss) return {};
    boss->setPosition(object().position());
    boss->setRotation(object().rotation());
    boss->setParent(container());
    // An object without an EnemyController cannot go through wake, so it gets a plain reset
    // message.
    if (const Ref<EnemyController> enemy = boss->component<EnemyController>())
        wake(*enemy, enemyID, object().name);
    else
        boss->send("reset");
    return boss;
}

}  // namespace game
