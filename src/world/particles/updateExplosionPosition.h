#pragma once
#include "engine/core/Component.h"

namespace game {

class Bullet;

/// Keeps the sparks of a beam where it touches something.
class updateExplosionPosition : public Component {
public:
    float paddingDistance = 0;  // so far before the middle of what is hit

    void start() override;
    void update() override;

private:
    Ref<Bullet> myBullet;
};

}  // namespace game
