/*
 * Switches a list of test objects on or off, and lets a notification do the same for the god mode
 * indicator, which starts hidden each time this is enabled and may be left unset.
 */
#include "devtools/debug/DebugOptions.h"

#include "foundation/NotificationServer.h"
#include "foundation/extensions/ShowAll.h"

namespace game {

COMPONENT(DebugOptions) {
    FIELD(debugOptions);
    FIELD(godModeIndicator);
}

void DebugOptions::enabled() {
    toggleGodModeUi(false);
    NotificationServer::instance().addObserver(*this, "ToggleGodModeUI", &DebugOptions::toggleGodModeUi);
}

void DebugOptions::show(bool shown) { showAll(debugOptions, shown); }

void DebugOptions::toggleGodModeUi(bool isOn) {
    if (godModeIndicator) godModeIndicator->setActive(isOn);
}

}  // namespace game
