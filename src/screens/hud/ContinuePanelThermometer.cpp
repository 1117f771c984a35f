/*
 * Runs the countdown as a chain: show displays a digit and, when its shrinking ends, calls itself
 * with the next lower one, until a negative digit leads to exit. The panel's move-in prepares the
 * number and the end of that move starts the count. Meanwhile update halts the chain while the
 * player is away and reads the controller's buttons.
 */
#include "screens/hud/ContinuePanelThermometer.h"

#include "config/EnvironmentController.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "ui/input/ControllerSupportManager.h"
#include "ui/menus/MenuController.h"
#include "ui/panels/PanelHelper.h"
#include "world/sound/SoundController.h"

namespace game {

COMPONENT(ContinuePanelThermometer) {
    BASE(CountdownDigit);
    FIELD(counter);
    FIELD(forDailyMissions);
    FIELD(deafFor);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelDidMoveIn);
    MESSAGE(panelWillMoveOut);
    MESSAGE(tapToGoAwayWasTapped);
}

void ContinuePanelThermometer::panelWillMoveIn() {
    continueSeconds = currentDigit = EnvironmentController::intForKey("continue popup seconds");
    counter->text = std::to_string(continueSeconds);
    standStill();
    isAway_ = false;
    heedsFrom_ = Time::now + double(deafFor);
}

void ContinuePanelThermometer::panelDidMoveIn() {
    isCounting = true;
    show(continueSeconds);
}

void ContinuePanelThermometer::panelWillMoveOut() {
    isCounting = false;
    stopAll();
    standStill();  // or its circle would leave empty
}

void ContinuePanelThermometer::show(int digit) {
    // Zero still has its turn: from 3 the player sees 3, 2, 1, 0, and the -1 after it ends the
    // count.
    if (digit < 0) return exit();
    currentDigit = digit;
    ZDebug::Log("[CONTINUE] Countdown: ", digit);
    showDigit(counter, digit, [this, digit] { show(digit - 1); });
}

void ContinuePanelThermometer::tapToGoAwayWasTapped() {
    if (!isCounting || isAway_ || Time::now < heedsFrom_) return;
    // Drops the pending call for the next digit, or two chains would count side by side.
    stopAll();
    // At 5 a tap goes on with 3; at 1 or 0 the result is negative and ends the count at once.
    show(currentDigit - 2);
}

/// He may be in the shop, which the counter of tickets opens over the offer, or look for the controller that went away.
/// Once he is back he has the number before him once more.
void ContinuePanelThermometer::waitForPlayer() {
    const bool isAway = GameController::instance()->interfacePanels->panelIsShowing("GoldenTicketShop") ||
                        ControllerSupportManager::instance()->hasLostController();
    // Acts only on a change, since this runs every frame and would otherwise restart the digit
    // each time.
    if (std::exchange(isAway_, isAway) == isAway) return;
    stopAll();
    if (isAway) return standStill();
    // Presses are ignored anew for a while, and the interrupted digit runs again in full.
    heedsFrom_ = Time::now + double(deafFor);
    show(currentDigit);
}

void ContinuePanelThermometer::update() {
    if (!isCounting) return;
    waitForPlayer();
    if (isAway_ || Time::now < heedsFrom_) return;
    const InputModuleActions& actions = *ControllerSupportManager::instance()->PlayerActions;
    if (actions.UICancel.wasPressed)
        exit();
    else if (actions.UISpecial.wasPressed || actions.ShowInfo.wasPressed)
        tapToGoAwayWasTapped();
}

void ContinuePanelThermometer::exit() {
    // A second call finds the flag cleared, so the sound and the menu's reaction come once per
    // count.
    if (!std::exchange(isCounting, false)) return;
    stopAll();
    SoundController::playSoundEvent(countdownCompleteSoundEvent);
    MenuController& menus = *GameController::instance()->menuController;
    if (forDailyMissions)
        menus.doNotContinuePressedDailyMission();
    else
        menus.doNotContinuePressed();
}

}  // namespace game
