#pragma once
#include "enemies/deaths/EnemyDeathHandler.h"

namespace game {

/// Always leaves a coin.
class CoinDropDeathHandler : public EnemyDeathHandler {
public:
    void handleDeath(EnemyController& enemy, std::function<void()> completion) override;
};

}  // namespace game
