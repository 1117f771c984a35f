#pragma once
#include "enemies/EnemyController.h"
#include "world/sound/SoundEventType.h"

namespace engine {
class ParticleSystem;
}

namespace game {

/// Loses coins for as long as it is being hit.
class RareEnemyController : public EnemyController {
public:
    Ref<ParticleSystem> flash;
    SoundEventType coinSound = SoundEventType::none, smallExplosion = SoundEventType::none;

    void reset() override;
    void takeDamage(float damage) override;

private:
    Routine dropCoins();
    void dropCoin();
    void handleSoundEvent();
    void knockback();

    bool droppingCoins = false;
    float coinCountdown = 0;  // seconds
};

}  // namespace game
