#include "gameflow/daily/ObjectiveGoal.h"

namespace game {

COMPONENT(ObjectiveGoal) {}

}  // namespace game
