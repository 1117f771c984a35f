#include "progression/rewards/DailyRewardMysteryController.h"

#include "config/EnvironmentController.h"
#include "store/EconomyController.h"

namespace game {

void DailyRewardMysteryController::checkForYuley() {
    const std::string pilot = EnvironmentController::stringForKey("xmas_secret_unlock_character_id");
    if (!pilot.empty() && !EconomyController::itemIsUnlocked(pilot) &&
        EconomyController::playerTotalDailyRewards() > 12)
        EconomyController::setPlayerStringForKey("SecretUnlockCharacterID", pilot);
}

}  // namespace game
