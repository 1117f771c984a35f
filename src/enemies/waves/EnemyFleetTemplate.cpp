/*
 * Fills a formation one enemy at a time, each call of spawnEnemy() using up the next child as a
 * place. resetTemplate() starts again at the first place, and currentSpawnPoint must be set before
 * movement is assigned.
 */
#include "enemies/waves/EnemyFleetTemplate.h"

#include "enemies/EnemyController.h"

namespace game {

COMPONENT(EnemyFleetTemplate) { BASE(ActorThatPools); }

Ref<SceneObject> EnemyFleetTemplate::nextPositionInTemplate() {
    return isFull() ? nullptr : object().children()[std::size_t(positionIndex++)];
}

Ref<SceneObject> EnemyFleetTemplate::spawnEnemy(const std::string& enemyID, WaveFormationMovementType movement,
                                                bool assignMovement) {
    const Ref<SceneObject> place = nextPositionInTemplate();
    // A full formation takes nothing from the pool. A place counts as used even when the pool
    // gives nothing.
    const Ref<SceneObject> object = place ? EnemySpawnPoint::pooledEnemy(enemyID) : nullptr;
    if (!object) return {};
    // Hangs under its place just long enough to take on its position and rotation.
    object->setParent(place);
    object->setLocalPosition({});
    object->setLocalRotation({});
    // Beside the formation, not below it: the formation goes back to its pool before its enemies do.
    object->setParent(this->object().parent());
    EnemyController& enemy = *object->component<EnemyController>();
    enemy.enemyID = enemyID;
    if (assignMovement) currentSpawnPoint->attachMover(enemy, movement);
    EnemySpawnPoint::wake(enemy, enemyID, this->object().name);
    return object;
}

}  // namespace game
