/*
 * Hides its object as the panel comes in, once every character of the chosen machine is unlocked;
 * the flag picks the gold machine or the ordinary one.
 */
#include "screens/shop/TurnOffNoDuplicates.h"

#include "progression/pilots/SpecialCharacterController.h"

namespace game {

COMPONENT(TurnOffNoDuplicates) {
    FIELD(isGoldPrizeMachineBanner);
    MESSAGE(panelWillMoveIn);
}

void TurnOffNoDuplicates::panelWillMoveIn() {
    const SpecialCharacterController& roster = *SpecialCharacterController::instance();
    if (isGoldPrizeMachineBanner ? roster.unlockedAllGoldPrizeMachineCharacters()
                                 : roster.unlockedAllPrizeMachineCharacters())
        object().setActive(false);
}

}  // namespace game
