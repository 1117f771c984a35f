#pragma once
#include "engine/core/Component.h"

namespace engine {
class ParticleSystem;
}

namespace game {

class VJPulsate;

/// What a ship can take: hit points, and a shield that grows back.
class Health : public Component {
public:
    int maxHealth = 1;
    int maxShield = 2;
    Ref<SceneObject> shieldVisuals;
    float showShieldsAtLevel = 1;
    Ref<VJPulsate> shieldGenerateAnim;
    Ref<ParticleSystem> ShieldPop;
    float shieldRegenSpeed = 1;  // points a second
    float shieldRegenDelay = 1;  // seconds after a hit
    float shieldLossGracePeriod = 0.3333f;

    /// For how many seconds no further hit counts, because this one has burst the shield.
    float takeHit(float damage);
    /// The raised shield takes one hit. It grows back only on a ship that has one of its own.
    void raiseShield();
    void restart();
    void UpdateShieldVisuals();

    float health = 1;
    float shield = 2;

private:
    Routine regenerate(float delay);

    double gracePeriodEndTime = -1;
};

}  // namespace game
