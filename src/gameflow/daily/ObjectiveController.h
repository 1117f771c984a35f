#pragma once
#include <string>

#include "foundation/SingletonNode.h"
#include "gameflow/daily/Objective.h"

namespace game {

/// Knows what the run is to reach, and how far it is. Outside daily missions there is no objective.
class ObjectiveController : public SingletonNode<ObjectiveController> {
public:
    Ref<Objective> currentObjective;
    int objectiveCurrentScore = 0;
    int numObjectiveTypesCompleted = 0, numObjectiveVariantsCompleted = 0;  // these stand in: nothing counts them yet

    /// 1 is all of it; 0 without a goal.
    float completedFraction() const;
    /// Shows tickets that have been credited, after so many seconds.
    void TicketExplosion(int amount, float delay);
};

}  // namespace game
