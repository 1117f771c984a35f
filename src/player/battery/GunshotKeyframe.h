#pragma once
#include "engine/core/Component.h"

namespace game {

class Bullet;

/// One shot in the pattern of a gun.
struct GunshotKeyframe {
    float time = 0;  // seconds from the beginning of the pattern
    float yAngle = 0;
    bool shouldShoot = true;
    Ref<Bullet> bulletBlueprint;  // none is the gun's own
};

}  // namespace game
