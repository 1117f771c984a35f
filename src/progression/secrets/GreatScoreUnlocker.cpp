/*
 * Marks the current pilot in the save when either score notification arrives, then unlocks at once
 * or, with requireScoreForAll, when all its pilots are marked.
 */
#include "progression/secrets/GreatScoreUnlocker.h"

#include <algorithm>

#include "gameflow/GameController.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(GreatScoreUnlocker) {
    BASE(SimpleCharacterUnlocker);
    FIELD(requireScoreForAll);
}

void GreatScoreUnlocker::activateUnlocker() {
    listenFor("PlayerDidGetHighScoreNotification", &GreatScoreUnlocker::playerDidScore);
    listenFor("PlayerDidGetGoodScoreNotification", &GreatScoreUnlocker::playerDidScore);
}

void GreatScoreUnlocker::playerDidScore() {
    if (!shouldStayActive()) return;
    // The key holds no unlockCharacterID, so all unlockers of this class share the marks.
    const std::string prefix = "GreatScoreUnlock_";
    // Set before the check below, so that this very flight can complete the set.
    EconomyController::setPlayerFlagForKey(prefix + GameController::instance()->currentCharacterKey, true);
    const auto hasScored = [&](const std::string& pilot) {
        return EconomyController::playerFlagForKey(prefix + pilot);
    };
    if (!requireScoreForAll || std::ranges::all_of(playableCharacters, hasScored)) unlockMyCharacter();
}

}  // namespace game
