#pragma once
#include "player/bullets/Bullet.h"

namespace game {

/// Base of the bullets that warn first, are dangerous for a while, and then go by themselves.
class TimedBullet : public Bullet {
public:
    float timeToPrep = 0;  // seconds of warning
    float timeToLive = 0;  // seconds after that

    void reset() override;
    /// It stays in sight: a beam does not vanish for having touched something.
    void explode(const Ref<SceneObject>& hitObject) override;
};

}  // namespace game
