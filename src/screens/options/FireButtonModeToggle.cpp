/*
 * Sets the mode of the fire button through ControllerSupportManager and shows the one of two pairs
 * of widgets that fits it. The row keeps no copy of the mode.
 */
#include "screens/options/FireButtonModeToggle.h"

#include "foundation/extensions/ShowAll.h"
#include "ui/input/ControllerSupportManager.h"

namespace game {

COMPONENT(FireButtonModeToggle) {
    FIELD(theBanner);
    FIELD(mainGunIsOn);
    FIELD(mainGunIsOnText);
    FIELD(chargeMissilesIsOn);
    FIELD(chargeMissilesIsOnText);
    MESSAGE(panelWillMoveIn);
    MESSAGE(SetMode);
}

void FireButtonModeToggle::SetMode(bool reversed) {
    ControllerSupportManager::instance()->SetFireButtonMode(reversed);
    refresh();
}

void FireButtonModeToggle::refresh() {
    // Asked of the manager and not taken from SetMode, so a change made elsewhere shows when the
    // panel next comes in.
    const bool charges = ControllerSupportManager::instance()->fireIsReversed();
    showAll({mainGunIsOn, mainGunIsOnText}, !charges);
    showAll({chargeMissilesIsOn, chargeMissilesIsOnText}, charges);
}

}  // namespace game
