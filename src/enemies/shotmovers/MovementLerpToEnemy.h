#pragma once
#include "enemies/shotmovers/MovementPlayerMissile.h"

namespace game {

/// Stays on the muzzle and swings onto an enemy: a beam.
class MovementLerpToEnemy : public MovementPlayerMissile {
public:
    void restart() override;
    void updateWhileAlive() override;

private:
    Ref<SceneObject> fireTransform;
};

}  // namespace game
