/*
 * Two receivers of taps: one runs theEvent once the deaf time begun by panelWillMoveIn is over,
 * the other moves thePanel out if it is set.
 */
#include "ui/buttons/TapPanel.h"

#include "ui/panels/PanelMover.h"

namespace game {

COMPONENT(TapPanelEventTrigger) {
    FIELD(theEvent);
    FIELD(deafFor);
    MESSAGE(panelWillMoveIn);
}
COMPONENT(TapPanelMoveOut) { FIELD(thePanel); }

void TapPanelEventTrigger::pointerClicked(const Pointer&) {
    if (Time::now >= heedsFrom_) theEvent();
}

void TapPanelMoveOut::pointerClicked(const Pointer&) {
    if (thePanel) thePanel->movePanelOut();
}

}  // namespace game
