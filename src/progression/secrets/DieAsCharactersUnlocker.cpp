/*
 * On each crash, looks up the saved deaths of all its pilots and unlocks when none of them is at
 * zero.
 */
#include "progression/secrets/DieAsCharactersUnlocker.h"

#include <algorithm>

#include "store/EconomyController.h"

namespace game {

COMPONENT(DieAsCharactersUnlocker) { BASE(SimpleCharacterUnlocker); }

void DieAsCharactersUnlocker::activateUnlocker() {
    listenFor("PlayerDidDieNotification", &DieAsCharactersUnlocker::playerDidDie);
}

void DieAsCharactersUnlocker::playerDidDie() {
    const auto hasCrashed = [](const std::string& pilot) {
        return EconomyController::getPlayerCharacterDeaths(pilot) != 0;
    };
    // all_of is true for an empty list, so without pilots the first crash would do.
    if (shouldStayActive() && std::ranges::all_of(playableCharacters, hasCrashed)) unlockMyCharacter();
}

}  // namespace game
