#pragma once
#include "enemies/zones/MovementZoneJumper.h"

namespace game {

/// Flies to one zone, stays there for a while, and then dives at the player.
class MovementZoneHoming : public MovementZoneJumper {
public:
    float exitSpeed = 4;
    float redirectDuration = 0.25f, turnSpeed = 1;  // kept for the waves that set them

    void restart() override;
    void updateWhileAlive() override;
    void enemyDidCull() override { enemyDidDie(); }

private:
    void checkForProximity() override;
    void dive();

    bool homingMode = true;
    float proximityChangeCountdown = 0.1f;
};

}  // namespace game
