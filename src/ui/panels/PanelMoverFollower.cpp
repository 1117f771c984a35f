/*
 * Starts a second panel's move when this object's panel announces its own, after leadDelay on the
 * way in and at once on the way out. A marketplace filter on this object can hold back the way in,
 * not the way out.
 */
#include "ui/panels/PanelMoverFollower.h"

#include "ui/editions/ActivateOnMarketplaces.h"
#include "ui/panels/PanelMover.h"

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

void PanelMoverFollower::panelWillMoveOut() {
    if (panelToLead) panelToLead->movePanelOut();
}

}  // namespace game
