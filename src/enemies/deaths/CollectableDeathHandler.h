#pragma once
#include "enemies/deaths/EnemyDeathHandler.h"

namespace engine {
class Animation;
}

namespace game {

class PowerupController;

/// A carrier: it opens, and leaves what it carried, here the collectable of the moment.
class CollectableDeathHandler : public EnemyDeathHandler {
public:
    Ref<Animation> animationNode;
    bool playAnimationOnDeath = true;

    void handleDeath(EnemyController& enemy, std::function<void()> completion) override;
    void enemyDidReset();

protected:
    virtual void leaveCargo(PowerupController& pickups, const Vector3& position);
};

/// Leaves a certain pickup.
class CollectableDeathHandlerCandy : public CollectableDeathHandler {
public:
    std::string collectableId;

protected:
    void leaveCargo(PowerupController& pickups, const Vector3& position) override;
};

}  // namespace game
