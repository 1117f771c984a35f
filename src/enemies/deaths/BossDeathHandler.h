#pragma once
#include "enemies/deaths/EnemyDeathHandler.h"

namespace game {

class ExplosionFromPool;

/// A long end with many explosions, and a rich drop.
class BossDeathHandler : public EnemyDeathHandler {
public:
    std::vector<Ref<ExplosionFromPool>> poolExplosions;

    void handleDeath(EnemyController& enemy, std::function<void()> completion) override;

private:
    void explode(std::size_t number, float delay);
};

}  // namespace game
