#pragma once
#include "player/bullets/KnockbackBullet.h"

namespace game {

class VJPulsate;

/// Blows up at the first thing it meets.
class BulletBomb : public KnockbackBullet {
public:
    void explode(const Ref<SceneObject>& hitObject) override;
};

/// A bomb whose head swells as it flies.
class BulletJetsome : public BulletBomb {
public:
    Ref<VJPulsate> headScalar;

    void reset() override;
};

/// Flies on through what it hits, and blows up again at each, until the time after its first hit is over.
class BulletBombPirate : public KnockbackBullet {
public:
    void explode(const Ref<SceneObject>& hitObject) override;
};

}  // namespace game
