// Poses for those who build a machine.
#include "progression/prizes/PrizeController.h"
#include "world/flipbooks/ModelSwapAnimation.h"

namespace game {

// Adds to showMysteryBoxInEditor() the claw at frame 0, the frame in which clickClaw() leaves it.
void PrizeController::showInEditor() {
    showMysteryBoxInEditor();
    clawAnimator->moveToFrame(0);
}

void PrizeController::showMysteryBoxInEditor() {
    // Comes first, so that what reset() changes can't undo the steps after it.
    reset();
    showStage(true);
    prizeContainer->setActive(true);
    boxesContainer->setActive(true);
}

void PrizeController::hideInEditor() {
    showStage(false);
    boxesContainer->setActive(false);
    prizeContainer->setActive(false);
}

void PrizeController::boxToEnd() {
    boxHolder->setPosition(boxExplosionPosition->position());
    boxHolder->setLocalScale(boxResetPosition->localScale());
}

}  // namespace game
