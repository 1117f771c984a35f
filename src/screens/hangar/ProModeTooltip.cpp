/*
 * Switches its tooltip on or off by the state of pro mode, just before its panel moves in.
 */
#include "screens/hangar/ProModeTooltip.h"

#include "store/EconomyController.h"

namespace game {

COMPONENT(ProModeTooltip) {
    FIELD(theTooltip);
    MESSAGE(panelWillMoveIn);
}

void ProModeTooltip::panelWillMoveIn() { theTooltip->setActive(EconomyController::proModeActive()); }

}  // namespace game
