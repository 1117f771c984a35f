#pragma once
#include "player/bullets/Bullet.h"

namespace game {

/// Grows out of the muzzle.
class ExpandingBullet : public Bullet {
public:
    float expandTime = 0.15f;  // seconds
    bool randomTweakageOfGeometry = false;
    Vector3 geoOffsetRandomness;  // how far off its place the body may sit, either way

    void bulletDidShoot() override;
};

/// Its blade stays in sight while it cuts.
class ExpandingBulletChainsaw : public ExpandingBullet {
public:
    void explode(const Ref<SceneObject>& hitObject) override;
};

}  // namespace game
