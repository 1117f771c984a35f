/*
 * Offers a switch for pro mode where the device qualifies and hides the banner elsewhere. A press
 * on either button stores the preference, announces the change and then refreshes which button and
 * label show.
 */
#include "ui/editions/iPadProModeBanner.h"

#include <algorithm>

#include "engine/data/PlatformFacts.h"
#include "engine/data/Preferences.h"
#include "engine/draw/Screen.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/extensions/ShowAll.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(iPadProModeBanner) {
    FIELD(theBanner);
    FIELD(proModeIsOffButton);
    FIELD(proModeIsOffLabel);
    FIELD(proModeIsOnButton);
    FIELD(proModeIsOnLabel);
    MESSAGE(panelWillMoveIn);
    MESSAGE(turnProModeOnWasPressed);
    MESSAGE(turnProModeOffWasPressed);
}

bool iPadProModeBanner::isIPadPro() {
    constexpr int kLargeTablet = 2200;  // pixels
    const Platform platform = platformFacts().platform;
    // The longer side is measured, so turning the device changes nothing: 2732 x 2048 passes, 2048
    // x 1536 does not. On macOS the size of the screen plays no part.
    return platform == Platform::macos ||
           (platform == Platform::ios && std::max(Screen::width(), Screen::height()) >= kLargeTablet);
}

void iPadProModeBanner::panelWillMoveIn() {
    if (isIPadPro())
        updateProModeDisplay();
    else
        theBanner->setActive(false);
}

void iPadProModeBanner::updateProModeDisplay() {
    const bool on = EconomyController::proModeActive();
    showAll({proModeIsOnButton, proModeIsOnLabel}, on);
    showAll({proModeIsOffButton, proModeIsOffLabel}, !on);
}

void iPadProModeBanner::turnProMode(bool on) {
    ZDebug::Log(on ? "PROMODE ON" : "PROMODE OFF");
    // The preference is stored before the notification goes out, so that listeners who read it
    // find the new value.
    preferences().setInt("ProMode", on);
    post("ProModePreferencesDidChangeNotification");
    // The display asks EconomyController for the state and does not rely on the value passed in
    // here.
    updateProModeDisplay();
}

}  // namespace game
