#include "gameflow/daily/Objective.h"

#include "config/TagUtils.h"
#include "engine/core/Text.h"
#include "ui/language/LocalizationController.h"

namespace game {

ASSET(Objective) {
    FIELD(scoringType);
    FIELD(goalScore);
    FIELD(icon);
    FIELD(scoreObject);
    FIELD(allowContinue);
}

std::string Objective::localizedName() const {
    const std::string text = LocalizationController::stringForKey("objective_name_" + TagUtils::StripNumbers(name));
    return replaced(text, "<1>", std::to_string(goalScore));
}

}  // namespace game
