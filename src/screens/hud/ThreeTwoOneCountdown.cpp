#include "screens/hud/ThreeTwoOneCountdown.h"

#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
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
    text->text.clear();
    post("PauseGameNotification");
}

void ThreeTwoOneCountdown::panelDidMoveIn() {
    GameController::instance()->hidePanelWithName("PauseButtonPanel");
    show(3);
}

void ThreeTwoOneCountdown::show(int digit) {
    if (digit == 0) return finish();
    showDigit(text, digit, [this, digit] { show(digit - 1); });
}

void ThreeTwoOneCountdown::finish() {
    SoundController::playSoundEvent(countdownCompleteSoundEvent);
    post("UnpauseGameNotification");
    object().sendUp("movePanelOut");
    GameController::instance()->showPanelWithName("PauseButtonPanel", 1);
}

}  // namespace game
