#include "gameflow/daily/DailyMissionController.h"

#include <algorithm>

#include "config/DeterministicController.h"
#include "config/EnvironmentController.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/DifficultyController.h"
#include "gameflow/daily/ObjectiveController.h"
#include "store/EconomyController.h"
#include "store/TimeText.h"

namespace game {

COMPONENT(DailyMissionController) { MESSAGE(bootstrap); }

namespace {
constexpr const char* randomKeysToInitialize[] = {"ObjectiveGoalSpawns", "PowerupSpawns",     "PowerupChoice",
                                                  "PowerupEnemyDrop",    "CollectableSpawns", "PowerupAutoDrops",
                                                  "MissionSelection",    "WaveSelection",     "EnemySpawns"};
}  // namespace

std::string DailyMission::dateID() const {
    const std::string text = timeText(std::chrono::local_days(date));
    return text.substr(8, 2) + '/' + text.substr(5, 2) + '/' + text.substr(2, 2);
}

void DailyMissionController::bootstrap() {
    ZDebug::Log("DailyMissionController starting up...");
    ResetPRNGsToUnknownKeys();
}

bool DailyMissionController::ModifierIsActive(const std::string& name) const {
    return currentDailyMission && std::ranges::any_of(currentDailyMission->modifiers,
                                                      [&](const auto& modifier) { return modifier->name == name; });
}

int DailyMissionController::clearedMonthCount() {
    return EconomyController::playerIntForKey("dailymissionmonthscleared");
}

int DailyMissionController::ticketBonusForDifficultyLevel() const {
    const std::string level = nameOf(DifficultyController::instance()->currentDifficulty);
    return std::max(0, EnvironmentController::intForKey("goldenTicketsToAward_" + level) -
                           EnvironmentController::intForKey("goldenTicketsToAward_Easy"));
}

bool DailyMissionController::hasPlayedDailyMission() const {
    for (const std::string& key : EconomyController::instance()->allStateKeys())
        if (key.starts_with("dailymissioncompleted") || key.starts_with("dailymissionunlocked")) return true;
    return false;
}

void DailyMissionController::EndCurrentDailyMission() {
    mission = wave = -1;
    if (!currentDailyMission) return;
    lastDailyMission = std::move(currentDailyMission);
    ObjectiveController& goal = *ObjectiveController::instance();
    goal.currentObjective = nullptr;
    goal.objectiveCurrentScore = 0;
    ResetPRNGsToUnknownKeys();
}

void DailyMissionController::SetPRNGsForNextMission() {
    if (!currentDailyMission) return;
    ++mission;
    wave = -1;
    for (const char* key : {"WaveSelection", "PowerupChoice"}) reseed(key, {std::to_string(mission)});
}

void DailyMissionController::SetPRNGsForNextWave() {
    if (currentDailyMission) reseed("EnemySpawns", {std::to_string(mission), std::to_string(++wave)});
}

void DailyMissionController::ResetPRNGsToUnknownKeys() {
    ZDebug::LogRed("Resetting to unknown.....");
    DeterministicController& streams = *DeterministicController::instance();
    streams.InitializeDefaultRandomWithUnknownSeed();
    for (const char* key : randomKeysToInitialize) streams.InitializeRandomForKeyWithUnknownSeed(key);
}

void DailyMissionController::reseed(const char* key, const std::vector<std::string>& counters) const {
    DeterministicController::instance()->InitializeRandomForKeyWithDate(key, currentDailyMission->date, true, counters);
}

}  // namespace game
