#pragma once
#include <string>

#include "gameflow/DifficultyController.h"

namespace game {

// In the player's language.
std::string difficultyName(DifficultyLevel level);
std::string difficultyDescription(DifficultyLevel level);

}  // namespace game
