/*
 * Tells how much of the current objective's goal is reached; without an objective or a positive
 * goal it is 0.
 */
#include "gameflow/ObjectiveController.h"

namespace game {

ASSET(Objective) {
    FIELD(scoringType);
    FIELD(goalScore);
    FIELD(icon);
    FIELD(allowContinue);
}

COMPONENT(ObjectiveController) {}

float ObjectiveController::completedFraction() const {
    const int goal = currentObjective ? currentObjective->goalScore : 0;
    // 25 of 100 gives 0.25; a score beyond the goal gives more than 1.
    return goal > 0 ? float(objectiveCurrentScore) / float(goal) : 0;
}

}  // namespace game
