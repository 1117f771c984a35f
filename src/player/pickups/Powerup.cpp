/*
 * Runs a pickup's life out of the pool and back: it moves with every update, and by default a
 * touch applies it, plays its sound and returns it.
 */
#include "player/pickups/Powerup.h"

#include "enemies/movers/Movement.h"
#include "world/flipbooks/ModelSwapAnimation.h"
#include "world/sound/SoundController.h"

namespace game {

COMPONENT(Powerup) {
    BASE(ActorThatPools);
    FIELD(pickupSound);
    MESSAGE(reset);
}

void Powerup::start() { mover = object().component<Movement>(); }

void Powerup::OnExitPool(ActorObjectPool&) { reset(); }

void Powerup::reset() { oneShot = false; }

void Powerup::performMovement() {
    if (mover) mover->updatePosition();
}

void Powerup::playPowerupSound() { SoundController::playSoundEvent(pickupSound); }

void Powerup::applyPowerupToPlayer(PlayerController& player) {
    // Sets the flag and tests its old value in one step, so further touches do nothing until reset
    // clears it.
    if (std::exchange(oneShot, true)) return;
    applyPowerup(player);
    playPowerupSound();
    returnSelfToPool();
}

void Powerup::restartFlipBook() {
    if (const Ref<ModelSwapAnimation> flipBook = object().component<ModelSwapAnimation>()) flipBook->startAnimation();
}

}  // namespace game
