#pragma once
#include "enemies/movers/Movement.h"

namespace game {

/// Flies to the place of bosses and opens fire there.
class MovementBoss : public Movement {
public:
    void restart() override;
    void updateWhileAlive() override;
    void startEnemyGuns(float speedOfBullets) override { bulletSpeed = speedOfBullets; }

private:
    bool needToStartGuns = true;
    float bulletSpeed = 0;
};

}  // namespace game
