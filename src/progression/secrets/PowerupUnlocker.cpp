/*
 * Counts pickups in memory and unlocks at powerupCountNeeded. Activation and a restart of the game
 * both set the count back to zero.
 */
#include "progression/secrets/PowerupUnlocker.h"

namespace game {

COMPONENT(PowerupUnlocker) {
    BASE(SimpleCharacterUnlocker);
    FIELD(powerupCountNeeded);
}

void PowerupUnlocker::activateUnlocker() {
    listenFor("PowerupWasPickedUp", &PowerupUnlocker::powerupWasPickedUp);
    listenFor("GameShouldRestartNotification", &PowerupUnlocker::startAgain);
    startAgain();
}

void PowerupUnlocker::powerupWasPickedUp() {
    if (++currentCount >= powerupCountNeeded) unlockMyCharacter();
}

}  // namespace game
