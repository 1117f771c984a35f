/*
 * Receives the two messages about a panel's movement and logs each with the object's name, in
 * white for coming in and in orange for going out.
 */
#include "devtools/debug/PanelDebugger.h"

#include "foundation/debug/ZDebug.h"

namespace game {

COMPONENT(PanelDebugger) {
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelWillMoveOut);
}

void PanelDebugger::panelWillMoveIn() const { ZDebug::LogWhite("[PanelDebugger] ", object().name, " panel moved in"); }

void PanelDebugger::panelWillMoveOut() const {
    ZDebug::LogOrange("[PanelDebugger] ", object().name, " panel moved out");
}

}  // namespace game
