/*
 * Makes an enemy shed coins when it is hit. takeDamage() sets a countdown and starts the
 * dropCoins() routine unless one is already under way; the routine ends when the countdown is used
 * up or the enemy is killed, and clears the flag so that the next hit can start it again.
 */
#include "enemies/variants/RareEnemyController.h"

#include "engine/core/Random.h"
#include "engine/draw/effects/ParticleSystem.h"
#include "player/pickups/PowerupController.h"
#include "world/sound/SoundController.h"

namespace game {

COMPONENT(RareEnemyController) {
    BASE(EnemyController);
    FIELD(flash);
    FIELD(coinSound);
    FIELD(smallExplosion);
}

namespace {
constexpr float kWorthOfAHit = 0.2f;    // the countdown after a hit; each coin takes as much off it
constexpr float kBetweenCoins = 0.36f;  // seconds
constexpr float kCoinScatter = 1.5f;
}  // namespace

void RareEnemyController::reset() {
    droppingCoins = false;  // its last life may have ended in the middle of a drop
    EnemyController::reset();
}

void RareEnemyController::takeDamage(float damage) {
    EnemyController::takeDamage(damage);
    coinCountdown = kWorthOfAHit;
    // exchange() sets the flag and gives back its former value, so a second routine is not started
    // beside a running one.
    if (!std::exchange(droppingCoins, true)) run(dropCoins());
}

Routine RareEnemyController::dropCoins() {
    for (; coinCountdown > 0 && !killed; coinCountdown -= kWorthOfAHit) {
        handleSoundEvent();
        knockback();
        dropCoin();
        co_await seconds(kBetweenCoins);
    }
    droppingCoins = false;
}

void RareEnemyController::dropCoin() {
    const float x = Random::range(-kCoinScatter, kCoinScatter), z = Random::range(-kCoinScatter, kCoinScatter);
    const Vector3 place = object().position();
    if (powerups) powerups->spawnCoinAtPosition(place + Vector3{x, 0, z});
    // The coin does not depend on the flash, which shares only its x and sits at a fixed z offset.
    if (!flash) return;
    flash->object().setPosition(place + Vector3{x, 0, -0.5f});
    flash->play();
}

void RareEnemyController::handleSoundEvent() {
    // Both sounds have to be set; with only one of them, neither is played.
    if (coinSound == SoundEventType::none || smallExplosion == SoundEventType::none) return;
    SoundController::playSoundEvent(coinSound);
    SoundController::playSoundEvent(smallExplosion);
}

void RareEnemyController::knockback() {
    object().setLocalPosition(object().localPosition() + Random::onUnitSphere() * 0.3f);
}

}  // namespace game
