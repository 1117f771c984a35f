#pragma once
#include "player/bullets/KnockbackBullet.h"

namespace game {

/// A bolt of light that passes through what it hits, and sparks there.
class BulletLaserWing : public KnockbackBullet {
public:
    void reset() override;
    void explode(const Ref<SceneObject>& hitObject) override;
};

}  // namespace game
