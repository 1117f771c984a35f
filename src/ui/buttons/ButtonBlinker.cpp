/*
 * Cycles a button's pictures in a routine that runs from panelDidMoveIn until the panel moves out
 * or the component is disabled. Derived blinkers change only the wait before the first turn,
 * through firstDelay, or hold the first picture, through keepsStill.
 */
#include "ui/buttons/ButtonBlinker.h"

#include "gameflow/GameController.h"
#include "ui/input/ControllerSupportManager.h"
#include "ui/panels/PanelHelper.h"

namespace game {

COMPONENT(ButtonBlinker) {
    FIELD(theButtonImage);
    FIELD(sprites);
    FIELD(fps);
    MESSAGE(panelDidMoveIn);
    MESSAGE(panelDidMoveOut);
}
COMPONENT(DelayedButtonBlinker) {
    BASE(ButtonBlinker);
    FIELD(delayTillFirstBlink);
}
COMPONENT(EarnCoinsButtonBlinker) { BASE(ButtonBlinker); }
COMPONENT(BonusRoundButtonBlinker) { BASE(ButtonBlinker); }

void ButtonBlinker::panelDidMoveIn() {
    // A repeated move-in would otherwise leave two routines changing the same picture.
    stopAll();
    if (theButtonImage && !sprites.empty()) run(blink());
}

Routine ButtonBlinker::blink() {
    theButtonImage->picture = sprites.front();
    if (firstDelay() > 0) co_await seconds(firstDelay());
    // An fps of 0 ends the loop before 1 / fps is reached. keepsStill is asked anew each turn
    // while index counts on: with three sprites, index 4 shows sprite 1.
    for (std::size_t index = 0; fps > 0; ++index) {
        theButtonImage->picture = sprites[keepsStill() ? 0 : index % sprites.size()];
        co_await seconds(1 / fps);
    }
}

bool EarnCoinsButtonBlinker::keepsStill() const {
    const Ref<ControllerSupportManager> controls = ControllerSupportManager::instance();
    return controls && controls->LastInputType != InputType::MouseOrTouch;
}

bool BonusRoundButtonBlinker::keepsStill() const {
    return GameController::instance()->interfacePanels->panelIsShowing("GameOverEarnCoins");
}

}  // namespace game
