/*
 * Keeps the game paused while it counts 3, 2, 1. panelWillMoveIn asks for the pause and withdraws
 * the pause button, panelDidMoveIn starts the count, and finish ends the pause, sends the panel
 * out and brings the button back.
 */
#include "screens/hud/ThreeTwoOneCountdown.h"

#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "ui/panels/PanelHelper.h"
#include "ui/panels/PanelMover.h"
#include "world/sound/SoundController.h"

namespace game {

COMPONENT(ThreeTwoOneCountdown) {
    BASE(CountdownDigit);
    FIELD(text);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelDidMoveIn);
}

void ThreeTwoOneCountdown::panelWillMoveIn() {
    // Else a digit left from an earlier count could be seen while the panel moves in.
    text->text.clear();
    post("PauseGameNotification");
    // From the start: a pause screen opened now would stay over the flight when the count is done.
    GameController::instance()->interfacePanels->withdrawPanelWithName("PauseButtonPanel");
}

void ThreeTwoOneCountdown::panelDidMoveIn() { show(3); }

void ThreeTwoOneCountdown::show(int digit) {
    if (digit == 0) return finish();
    // The next digit begins only when showDigit calls back: 3, 2, 1, and then 0, which is not
    // shown but leads to finish.
    showDigit(text, digit, [this, digit] { show(digit - 1); });
}

void ThreeTwoOneCountdown::finish() {
    SoundController::playSoundEvent(countdownCompleteSoundEvent);
    post("UnpauseGameNotification");
    object().sendUp("movePanelOut");
    GameController::instance()->showPanelWithName("PauseButtonPanel", 1);
}

}  // namespace game
