/*
 * Sets whether the button can be pressed when its panel is about to move in; it isn't updated
 * again while the panel stays open.
 */
#include "devtools/debug/DebugAdButton.h"

#include "services/adverts/AdNetworkController.h"

namespace game {

COMPONENT(DebugAdButton) {
    FIELD(adButton);
    MESSAGE(panelWillMoveIn);
}

void DebugAdButton::panelWillMoveIn() {
    adButton->interactable = AdNetworkController::instance().isVideoAvailable(false, false, "");
}

}  // namespace game
