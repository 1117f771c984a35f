#include "gameflow/daily/Objective.h"

namespace game {

ASSET(Objective) {
    FIELD(scoringType);
    FIELD(goalScore);
    FIELD(icon);
    FIELD(allowContinue);
}

}  // namespace game
