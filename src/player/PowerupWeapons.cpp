/*
 * Pick-ups and what they give the player. For weapons and collectables, applyPowerupToPlayer runs
 * the common part (sound, flash, hiding the model, return to the pool) and calls applyPowerup for
 * the reward, which PowerupCollectable replaces. PowerupWingman comes straight from Powerup and
 * supplies only a reward and a reset. In both families reset clears oneShot, so that an object can
 * be picked up again.
 */
#include "player/PowerupWeapons.h"

#include "engine/draw/ParticleSystem.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/ZDebug.h"
#include "player/PlayerController.h"
#include "player/SaturnMissiles.h"
#include "player/UpgradeController.h"
#include "store/EconomyController.h"
#include "world/ModelSwapAnimation.h"

namespace game {

COMPONENT(PowerupWeapons) {
    BASE(Powerup);
    FIELD(geo);
    FIELD(powerUpFlash);
}
COMPONENT(PowerupCollectable) {
    BASE(PowerupWeapons);
    FIELD(collectableKey);
}
COMPONENT(PowerupWingman) { BASE(Powerup); }

namespace {
void restartFlipBook(SceneObject& object) {
    if (const Ref<ModelSwapAnimation> swapper = object.component<ModelSwapAnimation>()) swapper->startAnimation();
}
void post(const char* name) { NotificationServer::instance().postNotification(name); }
}  // namespace

void PowerupWeapons::reset() {
    oneShot = false;
    if (geo) geo->setActive(true);
    restartFlipBook(object());
}

void PowerupWeapons::applyPowerup(PlayerController& player) {
    if (const Ref<UpgradeController> upgrades = UpgradeController::instance()) upgrades->powerupPlayerWeapon();
    post("PowerupWasPickedUp");
    player.playWeaponUpgradeParticles();
    if (player.saturnMissiles) player.saturnMissiles->increaseMissileDamage();
}

void PowerupWeapons::applyPowerupToPlayer(PlayerController& player) {
    // Sets the flag and reads its old value in one step, so further contacts during the 0.3
    // seconds before the return give nothing.
    if (std::exchange(oneShot, true)) return;
    playPowerupSound();
    if (powerUpFlash) powerUpFlash->play();
    if (geo) geo->setActive(false);
    applyPowerup(player);
    AnimationHelper::playAfterDelay(this, 0.3f, [this] { returnSelfToPool(); });
}

// Does not call the weapon's version, so a collectable raises neither the gun nor the missile
// damage and does not post PowerupWasPickedUp.
void PowerupCollectable::applyPowerup(PlayerController& player) {
    const int count = EconomyController::incrementPlayerIntForKey(collectableKey, 1);
    player.playCollectibleUpgradeParticles();
    post("CollectableWasCollectedNotification");
    ZDebug::Log("ITEM COLLECTED! " + collectableKey + " count: " + std::to_string(count));
}

void PowerupWingman::reset() {
    oneShot = false;
    restartFlipBook(object());
}

// The wingman itself is left to whoever listens for the first notification; only the missile
// damage is raised directly.
void PowerupWingman::applyPowerup(PlayerController& player) {
    post("WingmanShouldUpgradeNotification");
    post("PowerupWasPickedUp");
    player.playWingcatUpgradeParticles();
    if (player.saturnMissiles) player.saturnMissiles->increaseMissileDamage();
}

}  // namespace game
