/*
 * Registers the SetZDebug component with its one listed field, buildTimeLogLevel.
 */
#include "foundation/SetZDebug.h"

namespace game {

COMPONENT(SetZDebug) { FIELD(buildTimeLogLevel); }

}  // namespace game
