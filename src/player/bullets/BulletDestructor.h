/*
 * Gives a bullet hit points that other bullets can wear down.
 */
#pragma once
#include "engine/core/Component.h"

namespace engine {
class Collider;
}

namespace game {

class Bullet;

/// Lets a bullet be shot down.
class BulletDestructor : public Component {
public:
    int hitPoints = 1;

    void start() override { currentHP = hitPoints; }
    void contactBegan(Collider& other) override;
    void reset();

private:
    void enableCollider(bool enabled);

    Ref<Bullet> myBullet;
    // Filled from `hitPoints` at the start and at each reset.
    int currentHP = 1;
    Ref<Collider> theCollider;
};

}  // namespace game
