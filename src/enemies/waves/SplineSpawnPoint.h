#pragma once
#include <deque>

#include "enemies/waves/EnemySpawnPoint.h"

namespace game {

class MovementSplineFollower;
class SplinePath;

/// Enemies leave one after the other along a path.
class SplineSpawnPoint : public EnemySpawnPoint {
public:
    Ref<SplinePath> splinePath;         // on the same object when not set
    float minimumSpawnInterval = 0.1f;  // seconds between two enemies
    bool drawGizmos = false;

    void start() override;
    Ref<SceneObject> spawnEnemy(const std::string& enemyID, float movementDelay) override;
    void update() override;
    /// With `drawGizmos` also its path, the way along it and its key points.
    void drawGuides() override;

private:
    std::deque<Ref<MovementSplineFollower>> spawnQueue;  // ready to go
    std::vector<Ref<MovementSplineFollower>> itemsWaitingForSpawn;
    float countdown = 0;  // to the next release
};

}  // namespace game
