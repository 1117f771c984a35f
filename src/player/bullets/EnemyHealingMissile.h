#pragma once
#include "player/guns/AlternatingGun.h"

namespace game {

class EnemyController;

/// Launches a missile that heals another enemy: its damage is below 0.
class EnemyHealingMissile : public AlternatingGun {
public:
    Ref<EnemyController> thisEnemy;  // who carries the gun

    void shootBullet() override;
};

}  // namespace game
