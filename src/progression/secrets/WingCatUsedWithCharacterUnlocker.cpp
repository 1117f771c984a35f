/*
 * Earns the pilot once the wanted wingman joins an eligible flying pilot. The saved counter is
 * kept for each pairing of pilot and wingman.
 */
#include "progression/secrets/WingCatUsedWithCharacterUnlocker.h"

#include "engine/core/Text.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(WingCatUsedWithCharacterUnlocker) {
    BASE(SimpleCharacterUnlocker);
    FIELD(wingCatTag);
}

bool WingCatUsedWithCharacterUnlocker::shouldActivateForPlayableCharacter(const std::string& pilot) {
    if (!SimpleCharacterUnlocker::shouldActivateForPlayableCharacter(pilot)) return false;
    // Must be stored before activateUnlocker runs, as counterKey() is built from it;
    // checkForActivation keeps that order.
    testingAgainstCharacterID = pilot;
    return true;
}

std::string WingCatUsedWithCharacterUnlocker::counterKey() const {
    // "Bob" with "wingcat_timecat" gives "bob_wingcat_timecat_unlocked".
    return lowered(testingAgainstCharacterID + "_" + wingCatTag + "_unlocked");
}

void WingCatUsedWithCharacterUnlocker::activateUnlocker() {
    // One recorded joining is enough.
    if (EconomyController::playerIntForKey(counterKey()) > 0) return unlockMyCharacter();
    listenFor("WingCatWithIDWasSpawned", &WingCatUsedWithCharacterUnlocker::wingmanDidJoin);
}

void WingCatUsedWithCharacterUnlocker::wingmanDidJoin(const Value& id) {
    if (shouldStayActive() && lowered(id.toText()) == lowered(wingCatTag)) countTowards(counterKey(), 1);
}

}  // namespace game
