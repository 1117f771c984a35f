#pragma once
#include "enemies/looks/EnemyHitAction.h"

namespace game {

/// Its body jolts with each hit, which is felt without a flash.
class EnemyHitFlinch : public EnemyHitAction {
public:
    Ref<SceneObject> body;
    float size = 1.05f;     // of the body right after a hit
    float duration = 0.1f;  // seconds

    void enemyWasHit(float damage) override;
    void enemyDidReset();

private:
    RoutineHandle flinch_;
};

}  // namespace game
