/*
 * Swaps a flap between two models while the pointer is down, with a sound each way, and counts the
 * releases until a hidden object appears. The count goes on until reset(), which also hides the
 * object again.
 */
#include "progression/prizes/CoinReturnTapController.h"

#include "world/sound/SoundController.h"

namespace game {

COMPONENT(CoinReturnTapController) {
    FIELD(pressInModel);
    FIELD(pressOutModel);
    FIELD(easterEgg);
    FIELD(pressInSound);
    FIELD(pressOutSound);
}

void CoinReturnTapController::pointerDown(const Pointer&) {
    showPressed(true);
    SoundController::playSoundEvent(pressInSound);
}

void CoinReturnTapController::pointerUp(const Pointer&) {
    showPressed(false);
    SoundController::playSoundEvent(pressOutSound);
    // Counted before it is compared: 25 releases change nothing, the 26th switches the object on.
    if (++tapCount > 25) easterEgg->setActive(true);
}

void CoinReturnTapController::reset() {
    tapCount = 0;
    if (easterEgg) easterEgg->setActive(false);
}

void CoinReturnTapController::showPressed(bool pressed) {
    if (pressInModel) pressInModel->setActive(pressed);
    if (pressOutModel) pressOutModel->setActive(!pressed);
}

}  // namespace game
