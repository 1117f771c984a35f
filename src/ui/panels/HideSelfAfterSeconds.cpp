/*
 * Once the panel is in, a wait starts that ends by sending it out; leaving earlier cancels the
 * wait.
 */
#include "ui/panels/HideSelfAfterSeconds.h"

namespace game {

COMPONENT(HideSelfAfterSeconds) {
    FIELD(secondsTillHide);
    MESSAGE(panelDidMoveIn);
    MESSAGE(panelWillMoveOut);
}

Routine HideSelfAfterSeconds::countDown() {
    co_await seconds(secondsTillHide);
    object().send("movePanelOut");
}

}  // namespace game
