/*
 * Counts bounces in memory and unlocks at ballBouncesNeeded; a new activation goes on from the old
 * count.
 */
#include "progression/secrets/PlayBallUnlocker.h"

namespace game {

COMPONENT(PlayBallUnlocker) {
    BASE(SimpleCharacterUnlocker);
    FIELD(ballBouncesNeeded);
}

void PlayBallUnlocker::activateUnlocker() { listenFor("BallDidBounce", &PlayBallUnlocker::ballDidBounce); }

void PlayBallUnlocker::ballDidBounce() {
    if (++currentBounceCount >= ballBouncesNeeded) unlockMyCharacter();
}

}  // namespace game
