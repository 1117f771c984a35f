/*
 * Hands the panel's widgets to the score machine each time the panel is about to move in, and has
 * the bar painted once it has arrived. The machine is looked up once and then kept.
 */
#include "progression/rewards/MysteryBoxPanelDelegate.h"

#include "engine/core/World.h"
#include "engine/interface/Label.h"
#include "progression/rewards/MysteryBoxController.h"

namespace game {

COMPONENT(MysteryBoxPanelDelegate) {
    FIELD(theController);
    FIELD(playhead);
    FIELD(unlockPointsLabel);
    FIELD(currentPointsLabel);
    FIELD(prizeText);
    FIELD(dotsHolder);
    FIELD(pointsToGo);
    FIELD(nextIsWaiting);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelDidMoveIn);
}

void MysteryBoxPanelDelegate::panelWillMoveIn() {
    if (!theController) theController = findComponent<MysteryBoxController>();
    if (!theController) return;
    theController->playhead = playhead;
    theController->unlockPointsLabel = unlockPointsLabel;
    theController->currentPointsLabel = currentPointsLabel;
    theController->prizeText = prizeText;
    theController->dotsHolder = dotsHolder;
    // The machine gets its widgets before it is prepared, and isFull is asked only afterwards, so
    // the texts below go by the prepared state.
    theController->prepare();
    for (const Ref<SceneObject>& text : pointsToGo) text->setActive(!theController->isFull());
    if (nextIsWaiting) nextIsWaiting->setActive(theController->isFull());
}

void MysteryBoxPanelDelegate::panelDidMoveIn() {
    if (theController) theController->paint();
}

}  // namespace game
