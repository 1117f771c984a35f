/*
 * Puts a pooled object where the template stands: resetBlueprint() fetches it by blueprintKey,
 * gives it the template's position and rotation, hangs it in the spawn point's container and
 * starts it.
 */
#include "enemies/waves/BlueprintTemplate.h"

#include "enemies/EnemyController.h"
#include "enemies/waves/EnemySpawnPoint.h"
#include "foundation/pools/ObjectFactory.h"

namespace game {

COMPONENT(BlueprintTemplate) {
    FIELD(blueprintKey);
    MESSAGE(resetBlueprint);
}

void BlueprintTemplate::resetBlueprint(SceneObject& spawnPoint) {
    const Ref<ObjectFactory> factory = ObjectFactory::instance();
    const Ref<SceneObject> placed = factory->pooledObjectWithDefault(blueprintKey, factory->defaultNullEnemy);
    if (!placed) return;
    placed->setPosition(object().position());
    placed->setRotation(object().rotation());
    // The spawn point must carry an EnemySpawnPoint component.
    placed->setParent(spawnPoint.component<EnemySpawnPoint>()->enemyContainer);
    const Ref<EnemyController> enemy = placed->component<EnemyController>();
    // Objects without an EnemyController have no id or dormant state to set, so a message does.
    if (!enemy) return placed->send("reset");
    enemy->enemyID = blueprintKey;
    enemy->setDormant(false);
    enemy->reset();
}

}  // namespace game
