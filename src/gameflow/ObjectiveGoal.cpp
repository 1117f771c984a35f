#include "gameflow/ObjectiveGoal.h"

namespace game {

COMPONENT(ObjectiveGoal) {}

}  // namespace game
