/*
 * Passes its own panel's move-in and move-out messages on to panelToLead, the move-in after
 * leadDelay.
 */
#include "ui/PanelMoverFollower.h"

#include "screens/ActivateOnMarketplaces.h"
#include "ui/PanelMover.h"

namespace game {

COMPONENT(PanelMoverFollower) {
    FIELD(panelToLead);
    FIELD(leadDelay);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelWillMoveOut);
}

void PanelMoverFollower::panelWillMoveIn() {
    const Ref<ActivateOnMarketplaces> filter = object().component<ActivateOnMarketplaces>();
    if (panelToLead && (!filter || filter->shouldBeActive())) panelToLead->movePanelInAfterDelay(leadDelay);
}

// The marketplace filter is not asked on the way out, so a panel that is already in can still
// leave.
void PanelMoverFollower::panelWillMoveOut() {
    if (panelToLead) panelToLead->movePanelOut();
}

}  // namespace game
