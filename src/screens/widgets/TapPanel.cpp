/*
 * Moves a panel out when the component that refers to it is clicked.
 */
#include "screens/widgets/TapPanel.h"

#include "ui/panels/PanelMover.h"

namespace game {

COMPONENT(TapPanelEventTrigger) { FIELD(theEvent); }
COMPONENT(TapPanelMoveOut) { FIELD(thePanel); }

// Without a panel the click does nothing.
void TapPanelMoveOut::pointerClicked(const Pointer&) {
    if (thePanel) thePanel->movePanelOut();
}

}  // namespace game
