/*
 * Fills the panel below a revealed pilot and passes its buttons on to the UnlockDisplayController.
 * panelWillMoveIn() must come before a press, since it finds the controller when none is set and
 * the button methods use it without a test. The labels are read at that moment, so the reveal has
 * to set currentItemID and currentIsDuplicate before it shows the panel.
 */
#include "progression/prizes/UnlockDisplayButtons.h"

#include "engine/core/World.h"
#include "progression/prizes/UnlockDisplayController.h"
#include "screens/carousel/CharacterSelectionController.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(UnlockDisplayButtons) {
    FIELD(progressIndicator);
    FIELD(characterName);
    FIELD(progressBanner);
    FIELD(levelBanner);
    FIELD(controller);
    MESSAGE(panelWillMoveIn);
    MESSAGE(characterNameButtonWasPressed);
    MESSAGE(playButtonWasPressed);
    MESSAGE(showAnotherPrizeWasPressed);
    MESSAGE(showGoldPrizeWasPressed);
}

void UnlockDisplayButtons::panelWillMoveIn() {
    if (!controller) controller = findComponent<UnlockDisplayController>();
    // Without a reveal in the scene the labels keep their old text.
    if (!controller) return;
    writeLabel(progressIndicator, VendingItemController::characterCollectionProgression());
    writeLabel(characterName, LocalizationController::stringForKey(controller->currentItemID));
    showWidget(progressBanner, controller->currentIsDuplicate);
    showWidget(levelBanner, controller->currentIsDuplicate);
}

void UnlockDisplayButtons::characterNameButtonWasPressed() { controller->characterNameButtonWasPressed(); }
void UnlockDisplayButtons::playButtonWasPressed() { controller->playButtonWasPressed(); }

void UnlockDisplayButtons::showAnotherPrizeWasPressed() {
    controller->hide();
    controller->characterSelector->showPrizesFromItemSelector();
}

void UnlockDisplayButtons::showGoldPrizeWasPressed() {
    controller->hide();
    controller->characterSelector->showGoldPrizesFromItemSelector();
}

}  // namespace game
