#pragma once
#include "player/bullets/KnockbackBullet.h"

namespace game {

class TowHook;

/// Stops where it hits, pulls in up to two enemies, and blows up with them.
class BulletTowTruck : public KnockbackBullet {
public:
    float towRange = 15;
    Ref<TowHook> towHookA, towHookB;
    SoundEventType boomSound = SoundEventType::none;

    void reset() override;
    void explode(const Ref<SceneObject>& hitObject) override;

private:
    void blowUp();
};

}  // namespace game
