#pragma once
#include <string>

#include "engine/services/Analytics.h"

namespace game {

/// How the run stands, for the log and for analytics.
struct GameState {
    static std::string characterSelected();
    static std::string weaponSelected();
    static int enemiesKilled();
    /// "startup" before the first.
    static std::string questName();
    static int questCount();
    static std::string missionName();
    static int missionCount();
    static int roundTimer();
    static std::string waveName();
    static int waveCount();

    static std::string ToString();
    static engine::Analytics::Data ToDict();
};

}  // namespace game
