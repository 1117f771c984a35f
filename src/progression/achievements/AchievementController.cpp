#include "progression/achievements/AchievementController.h"

namespace game {

COMPONENT(AchievementController) {}

void AchievementController::CountUniqueItem(const std::string& itemId) { countedItems_.insert(itemId); }

}  // namespace game
