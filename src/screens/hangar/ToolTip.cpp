/*
 * Decides at each move-in of its panel whether a hint appears, and hides it again after a delay.
 * The first permitted move-in shows it at once and starts the counting of rounds by notification;
 * later ones wait until enough rounds have been counted since the last showing. A press stores a
 * flag that bars the hint from then on.
 */
#include "screens/hangar/ToolTip.h"

#include "config/ConfigurationController.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/extensions/MathfExtensions.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(ToolTip) {
    FIELD(toolTipImage);
    FIELD(versionToAppearIn);
    FIELD(dontCheckVersion);
    FIELD(roundsToPlayBetweenShowing);
    FIELD(secondsToShow);
    FIELD(keyToSaveWhenPressed);
    MESSAGE(panelWillMoveIn);
    MESSAGE(buttonPressed);
}

bool ToolTip::mayShow() const {
    if (EconomyController::playerFlagForKey(pressedKey())) return false;
    return dontCheckVersion ||
           MathfExtensions::parseFloat(ConfigurationController::majorReleaseVersion()) <= versionToAppearIn;
}

void ToolTip::panelWillMoveIn() {
    toolTipImage->setActive(false);
    if (!mayShow()) return;
    // The exchange lets this branch run once per component, so the observer is added a single
    // time.
    if (!std::exchange(showedOnBoot, true)) {
        NotificationServer::instance().addObserver(*this, "FirstPlayerInputNotification",
                                                   &ToolTip::incrementRoundsPlayed);
        showToolTip();
    } else if (roundsPlayed >= roundsToPlayBetweenShowing) {
        showToolTip();
    }
}

void ToolTip::showToolTip() {
    toolTipImage->setActive(true);
    roundsPlayed = 0;
    // A hide still pending from an earlier showing would cut this one short.
    stopAll();
    AnimationHelper::playAfterDelay(this, secondsToShow, [this] { toolTipImage->setActive(false); });
}

void ToolTip::buttonPressed() { EconomyController::setPlayerFlagForKey(pressedKey(), true); }

}  // namespace game
