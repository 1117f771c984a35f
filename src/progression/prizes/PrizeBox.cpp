/*
 * Slides a box between two local positions within a second; a new move stops the one still running
 * and starts from where the box is then.
 */
#include "progression/prizes/PrizeBox.h"

#include "foundation/AnimationHelper.h"

namespace game {

COMPONENT(PrizeBox) {
    FIELD(selectedPos);
    FIELD(notSelectedPos);
}

void PrizeBox::getOutOfTheWay() {
    // A slide still running would pull the box away from its place again.
    stopAll();
    object().setLocalPosition(notSelectedPos);
}

void PrizeBox::moveTo(Vector3 place) {
    stopAll();
    AnimationHelper::lerpMe(this, 1, [box = Ref(object()), from = object().localPosition(), place](float part) {
        box->setLocalPosition(AnimationHelper::lerpNoClamp(from, place, part));
    });
}

}  // namespace game
