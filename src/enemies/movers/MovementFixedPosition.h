#pragma once
#include "enemies/movers/Movement.h"

namespace game {

/// Stays on the muzzle.
class MovementFixedPosition : public Movement {
public:
    void restart() override;
    void updateWhileAlive() override;

private:
    Ref<SceneObject> fireTransform;
};

}  // namespace game
