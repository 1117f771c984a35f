/*
 * Names the component and its level field to the engine's macros.
 */
#include "foundation/debug/SetZDebug.h"

namespace game {

COMPONENT(SetZDebug) { FIELD(buildTimeLogLevel); }

}  // namespace game
