#pragma once
#include "enemies/movers/Movement.h"

namespace game {

/// Looks for an enemy and turns towards it, faster and faster.
class MovementPlayerMissile : public Movement {
public:
    float accelerationRate = 1;
    float timeToLive = 10;  // seconds of homing

    void initializeMover() override { initialSpeed = speed; }
    void restart() override;
    void updateWhileAlive() override;

protected:
    /// An enemy that can be targeted; none when there is none.
    static Ref<SceneObject> pickTarget();
    /// The enemy was killed: its object waits in a pool, or flies as another one.
    static bool isLost(const Ref<SceneObject>& enemy);

    Ref<SceneObject> enemyTargeted;
    float initialSpeed = 1, countdown = 0;

private:
    int enemyTagetCountdown = 3;  // frames in which it may still look for an enemy
};

}  // namespace game
