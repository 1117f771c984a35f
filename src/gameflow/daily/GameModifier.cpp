#include "gameflow/daily/GameModifier.h"

#include <algorithm>

#include "config/TagUtils.h"
#include "store/TimeText.h"

namespace game {

ASSET(GameModifier) {
    FIELD(difficultyInitialQuestCount);
    FIELD(difficultyInitialMissionCount);
    FIELD(difficultyInitialWaveCount);
    FIELD(tags);
}

std::string GameModifier::localizedNameKey() const { return "mod_name_" + TagUtils::StripNumbers(name); }

}  // namespace game
