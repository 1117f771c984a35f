#pragma once
#include <string>
#include <vector>

#include <chrono>
#include <memory>
#include <string>
#include <vector>

#include "foundation/SingletonNode.h"

namespace game {

/// A special rule of a daily mission, known by its name.
class GameModifier : public Asset {
public:
    // The counters of the run begin here at the least.
    int difficultyInitialQuestCount = 0, difficultyInitialMissionCount = 0, difficultyInitialWaveCount = 0;
    std::vector<std::string> tags;  // "positive" helps the player, "negative" hinders

    std::string localizedNameKey() const;
};

}  // namespace game
