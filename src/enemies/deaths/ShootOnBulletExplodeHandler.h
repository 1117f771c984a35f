#pragma once
#include "enemies/deaths/EnemyDeathHandler.h"

namespace game {

class AutoGun;

/// For a bullet that bursts into others.
class ShootOnBulletExplodeHandler : public Component {
public:
    std::vector<Ref<AutoGun>> guns;

    void bulletDidExplode();
};

}  // namespace game
