/*
 * Lets the player choose between the coin machine and the ticket machine, which stand on one
 * stage. ShowPrizeMachine() puts both away, sets waitingForChoice and offers both; choose() clears
 * that flag, puts the other machine away and brings the chosen one forward, where AutoPick() is
 * called at the end of the movement. ShowCoinMachine() skips the choice and opens the coin machine
 * directly. Both machines must exist by then, because their static handles are dereferenced
 * without a test.
 */
#include "progression/prizes/PrizeMachineChoice.h"

#include "engine/interface/Button.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "progression/prizes/PrizeController.h"
#include "progression/prizes/PrizeMachineTapController.h"
#include "ui/language/LocalizedUIText.h"
#include "ui/panels/PanelHelper.h"

namespace game {

COMPONENT(PrizeMachineChoice) {
    MESSAGE(ShowPrizeMachine);
    MESSAGE(ChooseCoinMachine);
    MESSAGE(ChooseGoldenTicketMachine);
    MESSAGE(dropClaw);
}

namespace {
PrizeController& forCoins() { return **PrizeController::coinMachine; }
PrizeController& forTickets() { return **PrizeController::goldenTicketMachine; }
}  // namespace

void PrizeMachineChoice::ShowPrizeMachine() {
    // Must precede the rest: it clears waitingForChoice and withdraws PrizeBackButton, both of
    // which are set up again below.
    Hide();  // the player may come from either machine
    waitingForChoice = true;
    forCoins().showStage(true);  // the camera of this stage sees both machines
    offer(forCoins());
    offer(forTickets());

    GameController& game = *GameController::instance();
    game.hidePanelWithName("CarouselEventDrop");
    game.moveOutAllPanels();
    game.showPanelWithName("CoinsPanel");
    game.showPanelWithName("TicketsPanel");
    game.showPanelWithName("PrizeBackButton", 0.1f);
    game.showPanelWithName("PrizeChoiceButtons", 0.5f);
}

void PrizeMachineChoice::offer(PrizeController& machine) {
    machine.UpdatePriceLabels();
    machine.WaitForChoice();
    machine.choiceButton->interactable = machine.hasPrizes();
    // Without prizes the button is dead, and a tap on the machine itself only shakes it.
    if (!machine.hasPrizes()) machine.tapControl->onlyWobble();
    if (!machine.isGoldenTicketMachine) return;
    machine.choiceButton->object().componentBelow<LocalizedUIText>(true)->UpdateWithKey(
        machine.sellsOnlyDuplicates() ? "PRIZE_ANY_GOLD" : "PRIZE_NEW_GOLD");
}

void PrizeMachineChoice::ShowCoinMachine() {
    chosenPrizeMachine = forCoins();
    forTickets().tapControl->object().setActive(false);
    forCoins().showForPurchaseFromVendingList();
}

void PrizeMachineChoice::Hide() {
    ZDebug::Log("PrizeMachineChoice.Hide()");
    waitingForChoice = false;
    putAway(forCoins());
    putAway(forTickets());
    GameController::instance()->interfacePanels->withdrawPanelWithName("PrizeBackButton");
}

void PrizeMachineChoice::putAway(PrizeController& machine) {
    machine.hidePrizes();
    machine.StopWaiting();
}

// A machine that is neither of the two is ignored.
void PrizeMachineChoice::ChooseMachine(PrizeController& machine) {
    ZDebug::Log("PrizeMachineChoice.ChooseMachine(): ", machine.object().name);
    if (&machine == &forCoins()) ChooseCoinMachine();
    if (&machine == &forTickets()) ChooseGoldenTicketMachine();
}

void PrizeMachineChoice::ChooseCoinMachine() { choose(forCoins(), forTickets()); }
void PrizeMachineChoice::ChooseGoldenTicketMachine() { choose(forTickets(), forCoins()); }

void PrizeMachineChoice::choose(PrizeController& machine, PrizeController& other) {
    if (!std::exchange(waitingForChoice, false)) return;  // a second tap while it comes forward
    putAway(other);
    other.tapControl->object().setActive(false);
    machine.showStage(true);
    machine.MoveToNormalPosition([chosen = Ref(machine)] { chosen->AutoPick(); });
}

// Both are told without asking which one plays; a claw that has gone down already ignores it,
// because clawIsActivated stays set until the next play.
void PrizeMachineChoice::dropClaw() {
    forCoins().activateClawDownMovement();
    forTickets().activateClawDownMovement();
}

}  // namespace game
