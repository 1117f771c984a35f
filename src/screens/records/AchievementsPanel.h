#pragma once
#include "engine/core/PerRun.h"

namespace game {

/// Stands in for the screen of achievements: so far only what its back button asks.
class AchievementsPanel {
public:
    static inline engine::PerRun<bool> showingRewards;
};

}  // namespace game
