#pragma once
#include <string>

#include "enemies/waves/WaveEnums.h"
#include "engine/core/Component.h"

namespace game {

class EnemyController;
class Movement;

/// A named place where enemies come in. This base gives none.
class EnemySpawnPoint : public Component {
public:
    Ref<SceneObject> enemyContainer;  // the object tagged so, when not set
    Color gizmoColor = Color::black;

    void start() override;
    /// A small pyramid that stands on the play plane.
    virtual void drawGuides();

    virtual void spawnWaitingEnemies() {}
    /// The enemy starts to move after the delay.
    virtual Ref<SceneObject> spawnEnemy(const std::string& enemyID, float movementDelay);

    /// The enemy's mover makes way for one of that kind, which starts at once.
    Ref<Movement> attachMover(EnemyController& enemy, WaveFormationMovementType type);

    /// An enemy from the pool, or the stand-by enemy for an id without a blueprint.
    static Ref<SceneObject> pooledEnemy(const std::string& enemyID);
    /// Begins the enemy's life.
    static void wake(EnemyController& enemy, const std::string& enemyID, const std::string& spawnPoint);

protected:
    const Ref<SceneObject>& container();
};

}  // namespace game
