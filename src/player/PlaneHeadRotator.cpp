#include "player/PlaneHeadRotator.h"

namespace game {

COMPONENT(PlaneHeadRotator) { BASE(PlaneRollController); }

void PlaneHeadRotator::show(float angle) { object().setLocalEulerAngles({restAngles_.x, angle, restAngles_.z}); }

}  // namespace game
