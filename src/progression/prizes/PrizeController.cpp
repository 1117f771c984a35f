/*
 * Runs the screen of a claw machine: it shows and hides the stage, brings in panels and prices,
 * and moves the machine between its normal place and the one beside the other machine. Showing
 * resets machine and box first, then switches on stage and pile, and arms the tap last. What a tap
 * does depends on the way in: after showPrizes() it buys a play, after WaitForChoice() it chooses
 * this machine. Coin and ticket machine share this code and differ by isGoldenTicketMachine.
 */
#include "progression/prizes/PrizeController.h"

#include <algorithm>

#include "engine/draw/Camera.h"
#include "engine/interface/Button.h"
#include "engine/interface/Label.h"
#include "engine/physics/BoxCollider.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "progression/pilots/VendingItemController.h"
#include "progression/prizes/CoinReturnTapController.h"
#include "progression/prizes/PrizeMachineChoice.h"
#include "progression/prizes/PrizeMachineTapController.h"
#include "progression/rewards/NotEnoughCurrencyPanel.h"
#include "ui/panels/PanelHelper.h"
#include "world/flipbooks/ModelSwapAnimation.h"
#include "world/sky/BackgroundTileAnimator.h"
#include "world/sound/SoundController.h"

namespace game {

COMPONENT(PrizeController) {
    FIELD(isGoldenTicketMachine);
    FIELD(prizeCamera);
    FIELD(prizeContainer);
    FIELD(boxesContainer);
    FIELD(background);
    FIELD(partyExplosions);
    FIELD(confettiCloudExplosion);
    FIELD(clawAnimator);
    FIELD(buttonAnimator);
    FIELD(mysteryBoxPurchasePrice);
    FIELD(choicePurchasePrice);
    FIELD(choiceButton);
    FIELD(newPilotButton);
    FIELD(claw);
    FIELD(clawMax);
    FIELD(clawMin);
    FIELD(clawXOffset);
    FIELD(boxHolder);
    FIELD(boxResetPosition);
    FIELD(boxExplosionPosition);
    FIELD(machineChoicePosition);
    FIELD(choiceMovementDuration);
    FIELD(choiceMoveTransform);
    FIELD(machineScaler);
    FIELD(machineResetScale);
    FIELD(machineExplosionScale);
    FIELD(pickedCollider);
    FIELD(moveSoundEvent);
    FIELD(moveDownSoundEvent);
    FIELD(clickSoundEvent);
    FIELD(activateSoundEvent);
    FIELD(boxExpandSoundEvent);
    FIELD(boxEplodeSoundEvent);
    FIELD(coinReturn);
    FIELD(tapControl);
    FIELD(currencyErrorPanel);
    FIELD(currencyErrorAdPanel);
    ANSWER(leaveStage, self.hidePrizes());
    MESSAGE(startExplosionParticles);
    MESSAGE(unlockStep4);
}

// Enters the machine in the slot of its kind, through which others reach it. There is room for one
// of each kind; another one would take the slot over.
void PrizeController::created() {
    (isGoldenTicketMachine ? goldenTicketMachine : coinMachine) = Ref(*this);
    displayPosition = object().position();
    // Both places are read once, before the machine moves. Without a marker for the choice they
    // are the same, and the move between them goes nowhere.
    choicePosition = machineChoicePosition ? machineChoicePosition->position() : displayPosition;
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "BootstrapDidCompleteNotification", &PrizeController::giveBackLostPayment);
    server.addObserver(*this, "BootstrapDidCompleteNotification", &PrizeController::learnFirstPrices);
}

void PrizeController::start() {
    confettiCloudExplosion.reset();
    // Only a machine with all four parts hides itself at the start.
    if (prizeCamera && prizeContainer && boxesContainer && background) hideInEditor();
}

void PrizeController::report(const char* what) const { ZDebug::Log("[PRIZES] ", what, "... (", object().name, ")"); }

// --- Coming and going

void PrizeController::showForPurchaseFromVendingList() {
    showWithPanels("PrizeBackButton");
    // Must follow showWithPanels(), which clears the flag for the other ways in.
    visitedPrizesFromCarousel = true;
}

void PrizeController::prizeBackButtonPressed() { GameController::instance()->showFitOutScreen(); }

void PrizeController::showWithPanels(const char* backPanel) {
    report("Showing with panels");
    visitedPrizesFromCarousel = false;
    // showPrizes() moves all panels out, so those of this screen can only be called in afterwards.
    showPrizes();
    post("SpecialPanelsOverlayShouldHideNotification");
    UpdatePriceLabels();
    for (const char* panel : {"CoinsPanel", "TicketsPanel", backPanel})
        GameController::instance()->showPanelWithName(panel, 0.1f);
    showBuyButtons();
}

void PrizeController::showBuyButtons() {
    // With all pilots won there is no new one to promise, so this button goes dead while the
    // others still sell.
    if (newPilotButton) newPilotButton->interactable = !playerHasAllPrizes();
    GameController::instance()->showPanelWithName(isGoldenTicketMachine ? "GoldPrizeButtons" : "PrizeButtons", 0.1f);
}

void PrizeController::UpdatePriceLabels() {
    // Both labels show the same price: the usual one, or the special one once the ticket machine
    // has only duplicates left.
    for (const Ref<Label>& label : {mysteryBoxPurchasePrice, choicePurchasePrice})
        if (label) label->text = std::to_string(price(sellsOnlyDuplicates()));
}

void PrizeController::showPrizes() {
    report("Showing");
    GameController::instance()->moveOutAllPanels();
    reset();
    // This call leaves the machine merely wobbling, so the tap has to be armed after it. The tap
    // holds a ref of its own and checks it, as the machine may be gone by then.
    showPrizesForAutoPick();
    tapControl->onTap([self = Ref(*this)] {
        if (self) self->buyUsualPlay();
    });
}

// Leaves the tap without a purchase, because AutoPick() buys by itself.
void PrizeController::showPrizesForAutoPick() {
    coinReturn->reset();
    tapControl->onlyWobble();
    showStage(true);
    showMachine();
}

void PrizeController::showStage(bool shown) {
    prizeCamera->setEnabled(shown);
    background->object().setActive(shown);
    if (shown) background->placeAndSize();
}

void PrizeController::showMachine() {
    // The collider is off before the claw jumps to the top, or it could push the boxes on its way.
    pickedCollider->setEnabled(false);
    claw->setLocalPosition(clawMax);
    prizeContainer->setActive(true);
    tapControl->object().setActive(true);  // the choice switches off the one of the other machine
    boxesContainer->setActive(true);
    boxesContainer->broadcast("resetTransform");
    clawAnimator->startAnimation();
    buttonAnimator->stopAnimation();
    buttonAnimator->moveToFrame(0);
}

void PrizeController::hidePrizes() {
    report("Hiding");
    // The tap is disarmed before the machine disappears, so a late one buys nothing.
    tapControl->onlyWobble();
    hideInEditor();
    GameController::instance()->interfacePanels->withdrawPanelWithName("PrizeChoiceButtons");
}

void PrizeController::reset() {
    machineReset();
    boxReset();
    boxHolder->setActive(false);
}

void PrizeController::machineReset() {
    machineScaler->setLocalScale(Vector3::one * machineResetScale);
    // Goes back to the world position noted in created(), wherever the machine stood before.
    machineScaler->setPosition(displayPosition);
}

void PrizeController::boxReset() {
    // The marker gives both place and size, which undoes the growth of the box from the last play.
    boxHolder->setPosition(boxResetPosition->position());
    boxHolder->setLocalScale(boxResetPosition->localScale());
}

// --- Beside the other machine

void PrizeController::WaitForChoice() {
    report("Waiting for choice");
    reset();
    choiceMoveTransform->setPosition(choicePosition);
    showMachine();
    ZDebug::Log(object().name, " setting tap action to ChooseMachine()");
    tapControl->onTap([self = Ref(*this)] {
        if (self) PrizeMachineChoice::instance()->ChooseMachine(*self);
    });
}

void PrizeController::StopWaiting() {
    report("Stop waiting");
    stop(choiceMove_);  // a player who has gone back must not pay when the machine arrives
    prizeContainer->setActive(false);
    choiceMoveTransform->setPosition(displayPosition);
    tapControl->onlyWobble();
}

// Keeps the handle in choiceMove_, by which StopWaiting() can end the move before the completion
// runs.
void PrizeController::MoveToNormalPosition(AnimationHelper::Completion completion) {
    report("Moving to normal position");
    choiceMove_ = AnimationHelper::lerpMe(
        this, choiceMovementDuration, AnimationHelper::curveWithType(AnimationCurveType::easeOut),
        [this](float part) {
            // The part is held between 0 and 1, since this lerp does not clamp: from x = 2 to 0, a
            // part of 0.5 gives 1, and 1.1 still gives 0 instead of -0.2.
            choiceMoveTransform->setPosition(
                AnimationHelper::lerpNoClamp(choicePosition, displayPosition, std::clamp(part, 0.0f, 1.0f)));
        },
        std::move(completion));
}

void PrizeController::AutoPick() {
    showPrizesForAutoPick();
    buyUsualPlay();
    // The flag is set from the payment on, so if it is still false here, no play has begun.
    if (!processingPurchase) showBuyButtons();  // or keys would have nothing to press
}

// --- For other screens. The pilots that it shows are the player's at once: their reward counts as claimed.

void PrizeController::startExplosionParticles() {
    if (partyExplosions.empty()) return;
    // The index is wrapped before use: with three bursts it runs 0, 1, 2 and then 0 again. Taking
    // turns lets one burst finish while the next begins, as explode() would cut short its own.
    if (partyBombIndex >= partyExplosions.size()) partyBombIndex = 0;
    partyExplosions[partyBombIndex++].explode(boxEplodeSoundEvent);
}

void PrizeController::showSecretUnlock(const std::string& pilotId) {
    startExplosionParticles();
    SoundController::playSoundEvent(SoundEventType::unlockSecretCharacterEvent);
    post("SecretCharacterShouldUnlockNotification", pilotId);
}

void PrizeController::showNewUnlock() {
    startExplosionParticles();
    post("NewCharacterShouldUnlockNotification");
    // Read only after the post, since the flag tells of the last unlock and would otherwise still
    // speak of the one before.
    if (*VendingItemController::lastUnlockWasDuplicate) payForDuplicate(1);  // he has them all
}

}  // namespace game
