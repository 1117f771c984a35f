/*
 * Tells which rules the current daily mission has, and ends it together with its objective.
 */
#include "gameflow/DailyMissionController.h"

#include <algorithm>

#include "gameflow/ObjectiveController.h"

namespace game {

ASSET(GameModifier) {}
COMPONENT(DailyMissionController) {}

std::string DailyMission::dateID() const {
    const std::string text = timeText(date);
    // Relies on timeText() writing year, month and day at positions 0, 5 and 8: "2031-04-09"
    // becomes "09/04/31".
    return text.substr(8, 2) + '/' + text.substr(5, 2) + '/' + text.substr(2, 2);
}

bool DailyMissionController::ModifierIsActive(const std::string& name) const {
    return currentDailyMission && std::ranges::any_of(currentDailyMission->modifiers,
                                                      [&](const auto& modifier) { return modifier->name == name; });
}

void DailyMissionController::EndCurrentDailyMission() {
    // Clears and tests in one step. Without a mission the objective is left alone, as it may
    // belong to another kind of game.
    if (!std::exchange(currentDailyMission, nullptr)) return;
    ObjectiveController& goal = *ObjectiveController::instance();
    goal.currentObjective = nullptr;
    goal.objectiveCurrentScore = 0;
}

}  // namespace game
