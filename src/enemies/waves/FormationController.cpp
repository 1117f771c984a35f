/*
 * Places three copies of a blueprint, differing only in roll, after a wait.
 */
#include "enemies/waves/FormationController.h"

#include "engine/core/World.h"

namespace game {

COMPONENT(FormationController) {
    FIELD(planeBlueprint);
    FIELD(zRotAdjust);
}

Routine FormationController::placePlanes() {
    co_await seconds(2);
    if (!planeBlueprint) co_return;
    // With a z angle of 30 and zRotAdjust 10, they stand at 30, 20 and 40.
    for (const float roll : {0.0f, -zRotAdjust, zRotAdjust})
        instantiate(*planeBlueprint, object().localPosition(),
                    Quaternion::euler(object().eulerAngles() + Vector3{0, 0, roll}));
}

}  // namespace game
