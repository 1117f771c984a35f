#pragma once
#include <string>

#include "enemies/WaveEnums.h"
#include "engine/core/Component.h"

namespace game {

class EnemyController;
class Movement;

/// A named place where enemies come in. The base has none to give.
class EnemySpawnPoint : public Component {
public:
    Ref<SceneObject> enemyContainer;  // the object tagged so, when not set
    Color gizmoColor = Color::black;

    void start() override;

    virtual void spawnWaitingEnemies() {}
    /// The enemy starts to move after the delay.
    virtual Ref<SceneObject> spawnEnemy(const std::string& enemyID, float movementDelay);

    Ref<Movement> attachMover(EnemyController& enemy, WaveFormationMovementType type);
    Ref<Movement> attachSplineMover(EnemyController& enemy);
    Ref<Movement> addMoverWithType(EnemyController& enemy, WaveFormationMovementType type);
};

}  // namespace game
