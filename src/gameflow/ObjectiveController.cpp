#include "gameflow/ObjectiveController.h"

namespace game {

ASSET(Objective) {
    FIELD(scoringType);
    FIELD(goalScore);
    FIELD(icon);
}

COMPONENT(ObjectiveController) {}

}  // namespace game
