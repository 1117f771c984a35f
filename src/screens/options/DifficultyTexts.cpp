/*
 * Looks up a level's name and description under keys that end in nameOf(level): if that is "Easy",
 * the name's key is DIFFICULTY_LABEL_Easy. A level that is renamed therefore needs new keys.
 */
#include "screens/options/DifficultyTexts.h"

#include "gameflow/daily/DailyMissionController.h"
#include "ui/language/LocalizationController.h"

namespace game {

std::string difficultyName(DifficultyLevel level) {
    return LocalizationController::stringForKey("DIFFICULTY_LABEL_" + nameOf(level));
}

std::string difficultyDescription(DifficultyLevel level) {
    // The description's lookup also gets the level's ticket bonus.
    return LocalizationController::stringForKey("DIFFICULTY_DESCRIPTION_" + nameOf(level),
                                                DailyMissionController::ticketBonusForDifficultyLevel(level));
}

}  // namespace game
