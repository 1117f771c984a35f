#include "ui/editions/ActivationSwitch.h"

namespace game {

COMPONENT(ActivationSwitch) {
    FIELD(waitOneFrame);
    MESSAGE(panelWillMoveIn);
    MESSAGE(Activate);
    HEARS_WHILE_HIDDEN();
}

void ActivationSwitch::Check() {
    if (waitOneFrame)
        later("Activate", 0.001);  // a timer, since the object may be hidden
    else
        Activate();
}

void ActivationSwitch::show(bool shown) {
    object().setActive(shown);
    if (!shown) object().send("cancelMoveIn");
}

}  // namespace game
