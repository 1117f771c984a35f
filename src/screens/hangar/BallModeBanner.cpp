/*
 * Turns button presses into the chosen boost and redraws the banner from what EconomyController
 * then reports. Both presses run through wish(), which stores first and refreshes last, so the
 * display shows the state after the change.
 */
#include "screens/hangar/BallModeBanner.h"

#include "engine/data/Preferences.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/extensions/ShowAll.h"
#include "store/EconomyController.h"
#include "store/KnownItems.h"

namespace game {

COMPONENT(BallModeBanner) {
    FIELD(theBanner);
    FIELD(ballModeIsOffButton);
    FIELD(ballModeIsOffLabel);
    FIELD(ballModeIsOnButton);
    FIELD(ballModeIsOnLabel);
    MESSAGE(panelWillMoveIn);
    MESSAGE(turnBallModeOnWasPressed);
    MESSAGE(turnBallModeOffWasPressed);
}

void BallModeBanner::wish(bool on) {
    ZDebug::Log(on ? "BALLMODE ON" : "BALLMODE OFF");
    preferences().setInt("BallMode", on ? 1 : 0);
    // The preference above is written at each press, but the boost only on a real change and for a
    // player who has it; otherwise another chosen boost would be overwritten.
    if (on != EconomyController::ballModeActive() && EconomyController::itemIsUnlocked(kBallBoost))
        EconomyController::setPlayerStringForKey(kChosenBoostKey, on ? kBallBoost : kNoBoost);
    updateBallModeDisplay();
}

void BallModeBanner::updateBallModeDisplay() {
    const bool isOn = EconomyController::ballModeActive();
    ZDebug::Log("updateBallModeDisplay ", trueOrFalse(isOn));
    showAll({theBanner}, EconomyController::itemIsUnlocked(kBallBoost));
    showAll({ballModeIsOffButton, ballModeIsOffLabel}, !isOn);
    showAll({ballModeIsOnButton, ballModeIsOnLabel}, isOn);
}

}  // namespace game
