#pragma once
#include "enemies/movers/Movement.h"

namespace game {

/// Follows the player, slowly.
class MovementDriftTowardsPlayer : public Movement {
public:
    float driftSpeed = 1;

    void initializeMover() override;
    void updateWhileAlive() override;

private:
    Ref<SceneObject> thePlayer;
};

}  // namespace game
