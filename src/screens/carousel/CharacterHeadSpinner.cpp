/*
 * Rotates a model each frame while secondary movement is on, and returns it to its resting angle
 * when that is switched off.
 */
#include "screens/carousel/CharacterHeadSpinner.h"

#include "gameflow/GameController.h"
#include "screens/carousel/CharacterSelectionController.h"

namespace game {

COMPONENT(CharacterHeadSpinner) {
    FIELD(speed);
    FIELD(axis);
    FIELD(enableSecondaryMovement);
    FIELD(yRot);
    MESSAGE(activateSecondaryMovement);
}

void CharacterHeadSpinner::update() {
    const Ref<GameController> game = GameController::instance();
    // Scaled by frame time: at speed -10, half a second turns it by -5 degrees. A missing
    // GameController counts as not paused.
    if (enableSecondaryMovement && !(game && game->gameIsPaused)) object().rotate(axis * (speed * Time::delta));
}

void CharacterHeadSpinner::activateSecondaryMovement(bool active) {
    enableSecondaryMovement = active;
    if (active) return;
    if (!*CharacterSelectionController::usingItemGroups) object().setLocalPosition({});  // groups place their own
    resetHeadRotation();
}

}  // namespace game
