#pragma once
#include "enemies/waves/WaveEnums.h"
#include "engine/core/Component.h"

namespace game {

/// Turns an enemy to the player, to the lower edge of the screen, or to where it flies.
class EnemyOrienter : public Component {
public:
    WaveEnemyOrientation orientation = WaveEnemyOrientation::towardsPlayer;

    void alignEnemy(WaveEnemyOrientation wanted) { orientation = wanted; }
    void update() override;

private:
    Vector3 lastPosition;
};

}  // namespace game
