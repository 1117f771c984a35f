#pragma once
#include <chrono>
#include <memory>
#include <string>
#include <vector>

#include "foundation/SingletonNode.h"
#include "gameflow/daily/GameModifier.h"

namespace game {

class Objective;

/// The mission of one day.
struct DailyMission {
    std::chrono::year_month_day date{};
    std::string quest;  // the name of the one that is played
    std::vector<Ref<GameModifier>> modifiers;
    Ref<Objective> objective;

    /// As analytics knows it: "dd/MM/yy".
    std::string dateID() const;
};

/// Knows the daily mission that is being played.
class DailyMissionController : public SingletonNode<DailyMissionController> {
public:
    std::shared_ptr<DailyMission> currentDailyMission, lastDailyMission;

    void bootstrap();

    // These stand in: there is no calendar of missions yet.
    int completedDailyMissionCount = 0;
    void CheckMonthsCleared() {}
    static int clearedMonthCount();

    /// Whether a mission with that rule is being played. Letter case counts.
    bool ModifierIsActive(const std::string& name) const;
    /// How many tickets more than the easiest difficulty the current one brings.
    int ticketBonusForDifficultyLevel() const;
    /// Whether one was ever unlocked or completed.
    bool hasPlayedDailyMission() const;
    /// With its objective.
    void EndCurrentDailyMission();

    // On one day everybody meets the same waves, however the ones before went. Without a mission these do nothing.
    void SetPRNGsForNextMission();
    void SetPRNGsForNextWave();
    /// Outside a daily mission no two flights are alike.
    void ResetPRNGsToUnknownKeys();

private:
    void reseed(const char* key, const std::vector<std::string>& counters) const;

    int mission = -1, wave = -1;  // of the daily mission, and of that mission
};

}  // namespace game
