/*
 * Asks for the wingman upgrade by notification, announces the pickup, and then strengthens the
 * missiles if the player has a launcher for them.
 */
#include "player/pickups/PowerupWingman.h"

#include "engine/draw/effects/ParticleSystem.h"
#include "foundation/NotificationServer.h"
#include "player/PlayerController.h"
#include "player/guns/SaturnMissiles.h"

namespace game {

COMPONENT(PowerupWingman) { BASE(Powerup); }

void PowerupWingman::reset() {
    // Cleared so that a reused object does not start out as already taken.
    oneShot = false;
    restartFlipBook();
}

void PowerupWingman::applyPowerup(PlayerController& player) {
    post("WingmanShouldUpgradeNotification");
    post("PowerupWasPickedUp");
    player.playWingcatUpgradeParticles();
    if (player.saturnMissiles) player.saturnMissiles->increaseMissileDamage();
}

}  // namespace game
