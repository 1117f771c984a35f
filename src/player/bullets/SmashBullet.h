#pragma once
#include "player/bullets/Bullet.h"

namespace game {

/// A zone that goes where its carrier goes and hurts all that touch it. It needs no mover and is never spent.
class SmashBullet : public Bullet {
public:
    Ref<SceneObject> parentToFollow;

    void reset() override {}
    void explode(const Ref<SceneObject>&) override {}
    void update() override;
};

}  // namespace game
