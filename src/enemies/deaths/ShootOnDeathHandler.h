#pragma once
#include "enemies/deaths/EnemyDeathHandler.h"

namespace game {

class AutoGun;

/// Fires once more when it dies.
class ShootOnDeathHandler : public EnemyDeathHandler {
public:
    std::vector<Ref<AutoGun>> guns;

    void handleDeath(EnemyController& enemy, std::function<void()> completion) override;
};

}  // namespace game
