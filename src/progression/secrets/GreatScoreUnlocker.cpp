#include "progression/secrets/GreatScoreUnlocker.h"

#include <algorithm>

#include "foundation/extensions/MathfExtensions.h"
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
    const std::string prefix = "GreatScoreUnlock_";
    EconomyController::setPlayerStringForKey(prefix + GameController::instance()->currentCharacterKey, "YES");
    const auto hasScored = [&](const std::string& pilot) {
        return MathfExtensions::parseBool(EconomyController::playerStringForKey(prefix + pilot));
    };
    if (!requireScoreForAll || std::ranges::all_of(playableCharacters, hasScored)) unlockMyCharacter();
}

}  // namespace game
