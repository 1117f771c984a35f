/*
 * Registers the parts of one slot, which `CockpitGunBattery` fills and colours.
 */
#include "screens/cockpit/CockpitGunSlot.h"

#include "engine/interface/Label.h"

namespace game {

COMPONENT(CockpitGunSlot) {
    FIELD(label);
    FIELD(background);
    FIELD(cursorPos);
}

}  // namespace game
