#pragma once
#include "enemies/waves/EnemySpawnPoint.h"

namespace game {

/// Enemies appear right here, and fly off as their mover says.
class EnemyBlueprintSpawnPoint : public EnemySpawnPoint {
public:
    Ref<SceneObject> spawnEnemy(const std::string& enemyID, float movementDelay) override;
};

}  // namespace game
