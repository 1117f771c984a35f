#include "gameflow/DailyMissionController.h"

#include <algorithm>

#include "config/DeterministicController.h"

namespace game {

ASSET(GameModifier) {
    FIELD(difficultyInitialQuestCount);
    FIELD(difficultyInitialMissionCount);
    FIELD(difficultyInitialWaveCount);
}

COMPONENT(DailyMissionController) {}

bool DailyMissionController::ModifierIsActive(const std::string& name) const {
    return currentDailyMission && std::ranges::any_of(currentDailyMission->modifiers,
                                                      [&](const auto& modifier) { return modifier->name == name; });
}

void DailyMissionController::EndCurrentDailyMission() {
    if (currentDailyMission) lastDailyMission = std::move(currentDailyMission);
    mission = wave = -1;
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

void DailyMissionController::reseed(const char* key, const std::vector<std::string>& counters) const {
    DeterministicController::instance()->InitializeRandomForKeyWithDate(key, currentDailyMission->date, true, counters);
}

}  // namespace game
