#include "gameflow/daily/GameModifier.h"

#include <algorithm>

#include "store/TimeText.h"

namespace game {

ASSET(GameModifier) {
    FIELD(difficultyInitialQuestCount);
    FIELD(difficultyInitialMissionCount);
    FIELD(difficultyInitialWaveCount);
}

}  // namespace game
