#pragma once
#include "player/bullets/KnockbackBullet.h"

namespace game {

/// A beam that stays at its gun, goes on for a while at each shot, and hurts whatever it touches.
class BulletPlayerLaserBeam : public KnockbackBullet {
public:
    float timeEnabled = 0;  // seconds it stays on
    Ref<ParticleSystem> muzzleFlash;

    void reset() override;
    void explode(const Ref<SceneObject>& hitObject) override;
    void update() override;
    void playerHasDied() override;

    /// Switches the beam on for `timeEnabled`. While it is on, another call does not prolong it.
    void activateBullet();

private:
    bool bulletIsActive = false;
    float activatedTimeCounter = 0;
};

}  // namespace game
