#include "player/PlaneHeadRotator.h"

namespace game {

// The limits of the roll, under the names that fit a head.
COMPONENT(PlaneHeadRotator) {
    table.field<&PlaneHeadRotator::maxRoll>("maxRotation");
    table.field<&PlaneHeadRotator::maxRollSpeed>("maxRotationSpeed");
}

void PlaneHeadRotator::show(float angle) { object().setLocalEulerAngles({restAngles_.x, angle, restAngles_.z}); }

}  // namespace game
