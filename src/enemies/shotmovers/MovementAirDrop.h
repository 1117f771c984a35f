#pragma once
#include "enemies/movers/Movement.h"

namespace game {

/// Drops to the player from above.
class MovementAirDrop : public Movement {
public:
    float driftSpeed = 1;

    void initializeMover() override;
    void updateWhileAlive() override;

private:
    Ref<SceneObject> thePlayer;
};

}  // namespace game
