/*
 * Registers AchievementController as a component that names no fields.
 */
#include "progression/AchievementController.h"

namespace game {

COMPONENT(AchievementController) {}

}  // namespace game
