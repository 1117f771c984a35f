#pragma once
#include "enemies/waves/EnemySpawnPoint.h"
#include "foundation/pools/ActorThatPools.h"

namespace game {

/// A formation: each child is the place of one enemy.
class EnemyFleetTemplate : public ActorThatPools {
public:
    Ref<EnemySpawnPoint> currentSpawnPoint;

    void resetTemplate() { positionIndex = 0; }
    bool isFull() const { return positionIndex >= int(object().children().size()); }
    /// None when every place is taken.
    Ref<SceneObject> nextPositionInTemplate();
    Ref<SceneObject> spawnEnemy(const std::string& enemyID, WaveFormationMovementType movement, bool assignMovement);

private:
    int positionIndex = 0;
};

}  // namespace game
