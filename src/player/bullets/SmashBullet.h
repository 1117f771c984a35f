#pragma once
#include "player/bullets/Bullet.h"

namespace game {

class EnemyController;

/// A zone that goes where its carrier goes and hurts all that touch it, until its enemy dies. It needs no mover and is
/// never spent.
class SmashBullet : public Bullet {
public:
    Ref<SceneObject> parentToFollow;

    void created() override;
    void reset() override {}
    void explode(const Ref<SceneObject>&) override {}
    void update() override;

private:
    Ref<EnemyController> enemy_;  // the enemy that the zone belongs to, if any
};

}  // namespace game
