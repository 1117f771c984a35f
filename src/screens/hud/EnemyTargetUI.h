#pragma once
#include "foundation/pools/ActorThatPools.h"

namespace game {

class EnemyController;

/// Shows which enemy the targeting computer has chosen. After a while, or when that one is gone, it asks for the next.
class EnemyTargetUI : public ActorThatPools {
public:
    Ref<SceneObject> healthBar;
    float minRetargetTime = 4, maxRetargetTime = 10;  // seconds on one enemy

    void OnEnterPool(ActorObjectPool&) override {}
    void OnExitPool(ActorObjectPool&) override { reset(); }
    void update() override;

    void reset();
    void resetTarget();

    Ref<EnemyController> enemyTargeting;

private:
    float timeToRetarget = 4, timer = 0;
};

}  // namespace game
