/*
 * Sets its object by a player flag when its panel is about to move in; showIfFalse turns the
 * answer round.
 */
#include "ui/editions/ShowOnPlayerState.h"

#include "store/EconomyController.h"

namespace game {

COMPONENT(ShowOnPlayerState) {
    FIELD(playerStateKey);
    FIELD(showIfFalse);
    MESSAGE(panelWillMoveIn);
    HEARS_WHILE_HIDDEN();
}

void ShowOnPlayerState::panelWillMoveIn() {
    object().setActive(EconomyController::playerFlagForKey(playerStateKey) != showIfFalse);
}

}  // namespace game
