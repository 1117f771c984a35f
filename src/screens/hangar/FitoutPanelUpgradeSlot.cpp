/*
 * Reads the chosen boost from the player's stored strings, shows it through the shared head
 * display and counts down if it is rented. panelWillMoveIn() sets all this up, update() hides the
 * picture while the display holds another head, and panelDidMoveOut() lets the display rest. An
 * empty, locked or expired choice ends in clearSlot().
 */
#include "screens/hangar/FitoutPanelUpgradeSlot.h"

#include "engine/draw/RenderTexture.h"
#include "gameflow/GameController.h"
#include "progression/pilots/HeadDisplayRenderer.h"
#include "progression/pilots/SlotItemController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "store/EconomyController.h"
#include "store/KnownItems.h"
#include "ui/motion/Countdown.h"

namespace game {

COMPONENT(FitoutPanelUpgradeSlot) {
    FIELD(slotItemController);
    FIELD(displayImage);
    FIELD(emptySign);
    FIELD(timerText);
    FIELD(timerContainer);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelDidMoveOut);
}

void FitoutPanelUpgradeSlot::panelWillMoveIn() {
    // Ends a countdown left from an earlier showing, which could otherwise clear the slot of a
    // boost chosen since.
    stopAll();
    if (const Ref<GameController> game = findComponent<GameController>(); game && !slotItemController)
        slotItemController = game->slotItemController;
    if (!slotItemController) return;
    currentBoostKey = EconomyController::playerStringForKey(slotItemController->stateKey);
    if (currentBoostKey == kNoBoost || !EconomyController::itemIsUnlocked(currentBoostKey)) return clearSlot();
    getBoostIcon();
    if (!timerContainer) return;
    // A boost that is unlocked for good gets no countdown, even if a limited unlock runs beside
    // it.
    const bool isRented = !EconomyController::itemIsPermanentlyUnlocked(currentBoostKey) &&
                          EconomyController::itemIsLimitedTimeUnlocked(currentBoostKey);
    timerContainer->setActive(isRented);
    if (isRented)
        run(countDown(timerText, EconomyController::timeToLimitedLock(currentBoostKey), [this] { clearSlot(); }));
}

/// A question that lies over the hangar may show a pilot through the same display.
void FitoutPanelUpgradeSlot::update() {
    // The texture belongs to the shared display, so without this test the slot would show
    // whichever head is loaded there.
    if (boostIconDisplay) displayImage->setEnabled(boostIconDisplay->displayedHeadID == currentBoostKey);
}

/// Its icon is switched off, or the camera on it would film all through the flight.
void FitoutPanelUpgradeSlot::panelDidMoveOut() {
    // The key is compared so that a head loaded by someone else stays on.
    if (boostIconDisplay && boostIconDisplay->displayedHeadID == currentBoostKey) boostIconDisplay->activateHead(false);
}

void FitoutPanelUpgradeSlot::getBoostIcon() {
    boostIconDisplay = findComponent<HeadDisplayRenderer>();
    if (!boostIconDisplay) return;
    boostIconDisplay->activateHead(true);
    // When the item cannot be loaded, picture and empty sign stay as they were.
    if (!boostIconDisplay->loadupItem(currentBoostKey)) return;
    showIcon(true);
    displayImage->texture = boostIconDisplay->headSpinTexture;
    Vector3 place = displayImage->object().localPosition();
    // Only the height depends on the item; x and z keep what the layout gave them.
    place.y = float(SpecialCharacterController::instance()->offsetForItem(currentBoostKey));
    displayImage->object().setLocalPosition(place);
}

void FitoutPanelUpgradeSlot::showIcon(bool shown) {
    displayImage->object().setActive(shown);
    if (emptySign) emptySign->setActive(!shown);
}

void FitoutPanelUpgradeSlot::clearSlot() {
    showIcon(false);
    // Emptying the slot also changes the stored choice, so a boost whose time ran out does not
    // stay chosen.
    EconomyController::setPlayerStringForKey(slotItemController->stateKey, kNoBoost);
    if (timerContainer) timerContainer->setActive(false);
}

}  // namespace game
