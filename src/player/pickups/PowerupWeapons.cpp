/*
 * Gives the player a weapon upgrade as soon as the pickup is touched, while the object itself goes
 * back to its pool 0.3 seconds later. In between, the model is hidden and oneShot blocks a second
 * pickup; reset undoes both for the next use.
 */
#include "player/pickups/PowerupWeapons.h"

#include "engine/draw/effects/ParticleSystem.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "player/PlayerController.h"
#include "player/battery/UpgradeController.h"
#include "player/guns/SaturnMissiles.h"

namespace game {

COMPONENT(PowerupWeapons) {
    BASE(Powerup);
    FIELD(geo);
    FIELD(powerUpFlash);
}

void PowerupWeapons::reset() {
    oneShot = false;
    if (geo) geo->setActive(true);
    restartFlipBook();
}

void PowerupWeapons::applyPowerup(PlayerController& player) {
    if (const Ref<UpgradeController> upgrades = UpgradeController::instance()) upgrades->powerupPlayerWeapon();
    post("PowerupWasPickedUp");
    player.playWeaponUpgradeParticles();
    if (player.saturnMissiles) player.saturnMissiles->increaseMissileDamage();
}

void PowerupWeapons::applyPowerupToPlayer(PlayerController& player) {
    // std::exchange sets the flag and returns its old value, so another touch during the 0.3
    // seconds does nothing.
    if (std::exchange(oneShot, true)) return;
    playPowerupSound();
    if (powerUpFlash) powerUpFlash->play();
    if (geo) geo->setActive(false);
    applyPowerup(player);
    AnimationHelper::playAfterDelay(this, 0.3f, [this] { returnSelfToPool(); });
}

}  // namespace game
