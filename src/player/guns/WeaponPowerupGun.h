#pragma once
#include <string>

#include "engine/core/Component.h"

namespace game {

class PlayerGun;

/// A weapon that the ship can have. Its gun is made when it is first needed.
struct WeaponPowerupGun {
    std::string powerupKey = "weapon_single_gun";
    Ref<SceneObject> gunBlueprint;
    float damage = 1;

    Ref<PlayerGun> gun;

    void initGun(SceneObject& parent);
    // Nothing happens before there is a gun.
    void activate();
    void reset();
    void deactivate();
    void shoot(bool canShoot);
};

}  // namespace game
