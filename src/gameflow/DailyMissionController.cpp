#include "gameflow/DailyMissionController.h"

#include <algorithm>

namespace game {

ASSET(GameModifier) {}
COMPONENT(DailyMissionController) {}

bool DailyMissionController::ModifierIsActive(const std::string& name) const {
    return currentDailyMission && std::ranges::any_of(currentDailyMission->modifiers,
                                                      [&](const auto& modifier) { return modifier->name == name; });
}

}  // namespace game
