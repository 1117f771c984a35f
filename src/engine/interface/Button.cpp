/*
 * Sends pointer clicks and submits through one check for usability before the bound calls run.
 */
#include "engine/interface/Button.h"

namespace engine {

COMPONENT(Button) {
    BASE(Selectable);
    FIELD(clicks);
    MESSAGE(click);
}

void Button::pointerClicked(const Pointer&) { submitted(); }
void Button::submitted() {
    if (isUsable()) click();
}

}  // namespace engine
