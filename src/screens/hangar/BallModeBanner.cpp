#include "screens/hangar/BallModeBanner.h"

#include "engine/data/Preferences.h"
#include "foundation/debug/ZDebug.h"
#include "store/EconomyController.h"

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
    updateBallModeDisplay();
}

void BallModeBanner::updateBallModeDisplay() {
    const bool isOn = EconomyController::ballModeActive();
    ZDebug::Log(std::string("updateBallModeDisplay ") + (isOn ? "True" : "False"));
    for (const Ref<SceneObject>& each : {ballModeIsOffButton, ballModeIsOffLabel}) each->setActive(!isOn);
    for (const Ref<SceneObject>& each : {ballModeIsOnButton, ballModeIsOnLabel}) each->setActive(isOn);
}

}  // namespace game
