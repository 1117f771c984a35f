#pragma once
#include "enemies/EnemyDeathHandler.h"

namespace game {

class AutoGun;

/// Fires once more when it dies.
class ShootOnDeathHandler : public EnemyDeathHandler {
public:
    std::vector<Ref<AutoGun>> guns;

    void handleDeath(EnemyController& enemy, std::function<void()> completion) override;
};

/// For a bullet that bursts into others.
class ShootOnBulletExplodeHandler : public Component {
public:
    std::vector<Ref<AutoGun>> guns;

    void bulletDidExplode();
};

}  // namespace game
