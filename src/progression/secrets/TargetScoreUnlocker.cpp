/*
 * Compares the score with targetScore when the player dies, and earns the pilot on a match.
 */
#include "progression/secrets/TargetScoreUnlocker.h"

#include "foundation/debug/ZDebug.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(TargetScoreUnlocker) {
    BASE(SimpleCharacterUnlocker);
    FIELD(targetScore);
}

bool TargetScoreUnlocker::shouldActivateForPlayableCharacter(const std::string& pilot) {
    if (SimpleCharacterUnlocker::shouldActivateForPlayableCharacter(pilot)) return true;
    ZDebug::Log("Secret: uhh we are ", pilot);
    return false;
}

void TargetScoreUnlocker::activateUnlocker() {
    listenFor("PlayerDidDieNotification", &TargetScoreUnlocker::playerDidDie);
}

void TargetScoreUnlocker::playerDidDie() {
    // Going past the target is no success: with a targetScore of 100, a death at 101 earns
    // nothing.
    if (shouldStayActive() && EconomyController::playerScore() == targetScore) unlockMyCharacter();
}

}  // namespace game
