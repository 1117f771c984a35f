/*
 * Logs a line with the object's name for either panel message, but only while the component is
 * enabled.
 */
#include "devtools/checks/WhatMovedMeInOrOut.h"

#include "foundation/debug/ZDebug.h"

namespace game {

COMPONENT(WhatMovedMeInOrOut) {
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelWillMoveOut);
}

void WhatMovedMeInOrOut::note(const char* way) const {
    if (isEnabled()) ZDebug::LogSalmon("Panel ", object().name, " moving ", way, "... (see stack trace for blame)");
}

}  // namespace game
