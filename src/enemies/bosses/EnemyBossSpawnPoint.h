#pragma once
#include "enemies/waves/EnemySpawnPoint.h"

namespace game {

/// Where a boss appears. It comes at once, with the mover of its blueprint.
class EnemyBossSpawnPoint : public EnemySpawnPoint {
public:
    Ref<SceneObject> spawnEnemy(const std::string& enemyID, float movementDelay) override;
};

}  // namespace game
