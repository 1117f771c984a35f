#pragma once
#include "enemies/movers/Movement.h"

namespace game {

/// Keeps a shot on the muzzle, and ends it with whoever holds the gun.
class MovementFixedPosition : public Movement {
public:
    void restart() override;
    void updateWhileAlive() override;

private:
    Ref<SceneObject> fireTransform;
    Ref<EnemyController> carrier_;
};

}  // namespace game
