/*
 * Copies the first row's position to the second on builds that are not for PC; the position is
 * absolute, so repeated visits do not shift it further.
 */
#include "screens/sidepanels/PositionMoreGamesButton.h"

#include "config/EnvironmentController.h"
#include "engine/interface/WidgetRect.h"

namespace game {

COMPONENT(PositionMoreGamesButton) {
    FIELD(secondRow);
    FIELD(firstRow);
    MESSAGE(panelWillMoveIn);
}

void PositionMoreGamesButton::panelWillMoveIn() {
    if (EnvironmentController::isPCversion()) return;
    secondRow->component<WidgetRect>()->setAnchoredPosition(firstRow->component<WidgetRect>()->anchoredPosition());
}

}  // namespace game
