#pragma once
#include "enemies/movers/Movement.h"

namespace engine {
class ParticleSystem;
}

namespace game {

/// A missile with a trail, that hunts the enemy it was given.
class MovementSaturnMissile : public Movement {
public:
    float timeToLive = 1.2f;  // seconds
    Ref<ParticleSystem> trail;

    void restart() override;
    void updateWhileAlive() override;
    void targetEnemy(const Ref<SceneObject>& enemy);
    void bulletDidExplode();

protected:
    Ref<SceneObject> enemyTargeted;
    float countdown = 0;
};

}  // namespace game
