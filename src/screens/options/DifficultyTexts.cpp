#include "screens/options/DifficultyTexts.h"

#include "ui/language/LocalizationController.h"

namespace game {

std::string difficultyName(DifficultyLevel level) {
    return LocalizationController::stringForKey("DIFFICULTY_LABEL_" + nameOf(level));
}

std::string difficultyDescription(DifficultyLevel level) {
    const DifficultySettings* row = DifficultyController::instance()->getDifficultySettings(nameOf(level));
    return LocalizationController::stringForKey("DIFFICULTY_DESCRIPTION_" + nameOf(level), row ? row->bonusTickets : 0);
}

}  // namespace game
