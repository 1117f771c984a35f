/*
 * Each frame sets the z angle to half the filled arc, so a fill of 0.5 gives 90 degrees.
 */
#include "ui/motion/UIImageFillRotator.h"

namespace game {

COMPONENT(UIImageFillRotator) {}

void UIImageFillRotator::update() {
    if (!myImage) return;
    const Vector3 angles = object().localEulerAngles();
    object().setLocalEulerAngles({angles.x, angles.y, myImage->fillAmount * 180});
}

}  // namespace game
