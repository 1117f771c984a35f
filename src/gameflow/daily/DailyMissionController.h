#pragma once
#include <chrono>
#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "foundation/SingletonNode.h"
#include "gameflow/daily/DailyMission.h"
#include "gameflow/daily/GameModifier.h"

namespace engine {
class TextAsset;
}

namespace game {

class Command;
enum class DifficultyLevel;

/// Knows the mission of each day, and the one that is being played. DailyMissionControllerLines.cpp reads them.
class DailyMissionController : public SingletonNode<DailyMissionController> {
public:
    using Date = DailyMission::Date;

    static constexpr const char* MONTH_CLEARED_NOTIFICATION = "DailyMissionMonthClearedNotification";

    Ref<TextAsset> missionsText;  // "dailymission" lines, run when the pilots are known
    // What a line may name. A list that is left empty gets all there is.
    std::vector<Ref<Objective>> allObjectives;
    std::vector<Ref<GameModifier>> allModifiers;
    std::vector<Ref<GameModifierPack>> allModifierPacks;
    std::vector<std::string> allTerrainIDs;  // for a line whose landscape is unknown
    std::string testMissionLine;             // for the testers' day of the calendar
    bool logPRNGdata = false;

    std::shared_ptr<DailyMission> currentDailyMission, lastDailyMission;
    std::map<Date, std::shared_ptr<DailyMission>> dailyMissionsByDate;
    std::vector<std::chrono::year_month> allMonths;  // that have a mission
    int completedDailyMissionCount = 0;

    void bootstrap();
    void bootstrapDidComplete();

    /// "dailymission": date, pilot, landscape, quest, objective, and modifiers or a pack of them.
    void AddDailyMission(Command& line);
    /// None on a day without one.
    std::shared_ptr<DailyMission> missionOn(Date date) const;
    std::shared_ptr<DailyMission> testMission();

    /// From its take-off on, a moment before it starts: nobody's own things take part in it.
    bool isUnderWay() const;
    /// Whether a mission with that rule is being played. Letter case counts.
    bool ModifierIsActive(std::string_view name) const;
    std::string activeModifiersString() const;
    void EndCurrentDailyMission();

    /// How many tickets more a win brings than on the easiest level.
    static int ticketBonusForDifficultyLevel(DifficultyLevel level);
    int ticketsForAWin() const;
    void CheckMonthsCleared();
    static int clearedMonthCount();
    static void setClearedMonthCount(int count);
    static bool hasPlayedDailyMission();

    // On one day everybody meets the same waves, however the ones before went.
    void InitialisePRNGsForDate(Date date);
    // Without a mission these two do nothing.
    void SetPRNGsForNextMission();
    void SetPRNGsForNextWave();
    /// Outside a daily mission no two flights are alike.
    void ResetPRNGsToUnknownKeys();

    // For a developer who hunts a difference between two flights of one day
    void LogPRNGUse(const std::string& stream, std::uint64_t seed, const std::string& result);
    void SaveLogLines() const;

private:
    void CompleteObjective();
    bool monthIsCleared(std::chrono::year_month month) const;
    void reseed(const char* key, const std::vector<std::string>& counters) const;

    /// None, and an error, when date or objective are wrong.
    std::shared_ptr<DailyMission> parse(const Command& line);
    void takeModifiers(DailyMission& parsed, const std::string& names) const;
    void replaceUnknownPilot(DailyMission& parsed) const;
    void replaceUnknownTerrain(DailyMission& parsed) const;

    int mission = -1, wave = -1;  // of the daily mission, and of that mission
    std::vector<std::string> logLines;
    std::string missionStartTime;
};

}  // namespace game
