#pragma once
#include "engine/core/Component.h"

namespace game {

class EnemyController;

/// Shows on an instrument of the cockpit who has just arrived.
class IncomingEnemyCamera : public Component {
public:
    Vector3 relativePos{0, 3, 4};                  // from the enemy it watches
    float minDisplayTime = 1, maxDisplayTime = 4;  // seconds

    void created() override;
    void update() override;
    void disabled() override;

private:
    void flightBegins();
    void cockpitCameOrWent();
    void enemyWasSpawned(Ref<EnemyController> enemy);
    void leave();

    float lastSpawnTime = 0;
    Ref<EnemyController> lastSpawnedEnemy;
};

}  // namespace game
