/*
 * Answers panelWillMoveIn with cancelMoveIn on the same object while KioMode is on, and otherwise
 * does nothing.
 */
#include "ui/editions/CancelPanelInKioMode.h"

#include "config/ConfigurationController.h"

namespace game {

COMPONENT(CancelPanelInKioMode) { MESSAGE(panelWillMoveIn); }

void CancelPanelInKioMode::panelWillMoveIn() {
    if (ConfigurationController::KioMode()) object().send("cancelMoveIn");
}

}  // namespace game
