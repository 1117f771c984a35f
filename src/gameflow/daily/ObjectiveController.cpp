#include "gameflow/daily/ObjectiveController.h"

namespace game {

COMPONENT(ObjectiveController) {}

float ObjectiveController::completedFraction() const {
    const int goal = currentObjective ? currentObjective->goalScore : 0;
    return goal > 0 ? float(objectiveCurrentScore) / float(goal) : 0;
}

}  // namespace game
