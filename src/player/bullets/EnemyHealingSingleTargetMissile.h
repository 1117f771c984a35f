#pragma once
#include "player/guns/AlternatingGun.h"

namespace game {

/// Launches a healing missile when chance picks an enemy of the one name it cares for.
class EnemyHealingSingleTargetMissile : public AlternatingGun {
public:
    std::string enemyTargetName;

    void shootBullet() override;
};

}  // namespace game
