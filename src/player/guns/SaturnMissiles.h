#pragma once
#include "player/guns/PlayerGun.h"

namespace game {

class EnemyController;

/// The ship's volley of homing missiles, released when the finger comes down after a charge.
class SaturnMissiles : public PlayerGun {
public:
    int maxMissiles = 10;
    float missileDmgIncrementPercent = 25;  // for each weapon or companion collected
    float maxMissileDamage = 0;
    int minMissilesForMaxVaccuum = 3;  // from this charge on the ship shows the full effect
    Ref<Bullet> defaultMissile;        // comes back when a pilot's special missile has had its time

    Routine zoomly() override;
    void shootBullet() override;
    void created() override;

    void increaseMissileDamage();
    void resetMissileDamage();
    /// By the pilot's abilities.
    int extraMissiles() const;

    int missileCount = 0;  // still to be launched

private:
    Ref<SceneObject> nextEnemy();

    float missileDmgModifier = 0, baseMissileDamage = 0;
    std::vector<Ref<EnemyController>> enemyList;  // there when the volley began
    int enemyIndex = 0;
};

}  // namespace game
