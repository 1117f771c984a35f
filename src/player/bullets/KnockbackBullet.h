#pragma once
#include "player/bullets/Bullet.h"

namespace game {

/// Base of the bullets whose hit is felt by all enemies, the more the nearer they are.
class KnockbackBullet : public Bullet {
public:
    float explosionPower = 0, explosionDamage = 0;

protected:
    void knockback();
};

}  // namespace game
