#include "gameflow/daily/ObjectiveController.h"

#include "foundation/AnimationHelper.h"
#include "progression/rewards/BonusCoinExploder.h"

namespace game {

COMPONENT(ObjectiveController) {}

float ObjectiveController::completedFraction() const {
    const int goal = currentObjective ? currentObjective->goalScore : 0;
    return goal > 0 ? float(objectiveCurrentScore) / float(goal) : 0;
}

void ObjectiveController::TicketExplosion(int amount, float delay) {
    AnimationHelper::playAfterDelay(this, delay, [amount] { BonusCoinExploder::showTickets(amount); });
}

}  // namespace game
