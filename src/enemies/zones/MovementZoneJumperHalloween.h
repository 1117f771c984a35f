#pragma once
#include "enemies/zones/MovementZoneJumper.h"

namespace game {

class ModelSwapAnimation;

/// Fades away on its way between zones, and cannot be hit then.
class MovementZoneJumperHalloween : public MovementZoneJumper {
public:
    float duration = 1;  // of a fade, in seconds
    float fadedAlpha = 1, unfadedAlpha = 1;

    void start() override;
    void restart() override;
    /// The enemy's next mover, or its next life, finds it in sight and open to hits.
    void disabled() override;
    void didEnterZoneProximity() override;
    void didExitZoneProximity() override;

private:
    void findEnemy();
    void fadeOut();
    void fadeIn();

    Ref<ModelSwapAnimation> swapper;
    Ref<EnemyController> enemyController;
};

}  // namespace game
