#include "ui/editions/ShowOnPlayerState.h"

#include "foundation/extensions/MathfExtensions.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(ShowOnPlayerState) {
    FIELD(playerStateKey);
    FIELD(showIfFalse);
    MESSAGE(panelWillMoveIn);
    HEARS_WHILE_HIDDEN();
}

void ShowOnPlayerState::panelWillMoveIn() {
    object().setActive(MathfExtensions::parseBool(EconomyController::playerStringForKey(playerStateKey)) !=
                       showIfFalse);
}

}  // namespace game
