/*
 * Sets a pooled enemy on the play plane at the spawn point's x and z and wakes it, without regard
 * to the movement delay.
 */
#include "enemies/waves/EnemyBlueprintSpawnPoint.h"

#include "enemies/EnemyController.h"
#include "gameflow/GameController.h"

namespace game {

COMPONENT(EnemyBlueprintSpawnPoint) { BASE(EnemySpawnPoint); }

Ref<SceneObject> EnemyBlueprintSpawnPoint::spawnEnemy(const std::string& enemyID, float) {
    const Ref<SceneObject> enemy = pooledEnemy(enemyID);
    if (!enemy) return {};
    const Vector3 place = object().position();
    enemy->setPosition({place.x, GameController::playFieldHeight, place.z});
    enemy->setRotation(object().rotation());
    enemy->setParent(container());
    // Sent after the placing, because each BlueprintTemplate reads its own position to put its
    // object down.
    enemy->broadcast("resetBlueprint", object());
    wake(*enemy->component<EnemyController>(), enemyID, object().name);
    return enemy;
}

}  // namespace game
