#pragma once
#include "engine/data/Enum.h"

namespace game {

/// What a rising difficulty goes by.
ENUM(DifficultyCountType, waveCount, missionCount, questCount, enemyCount);

}  // namespace game
