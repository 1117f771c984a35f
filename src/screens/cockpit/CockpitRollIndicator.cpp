/*
 * Registers a component without fields or behaviour; its presence alone marks an object.
 */
#include "screens/cockpit/CockpitRollIndicator.h"

namespace game {

COMPONENT(CockpitRollIndicator) {}

}  // namespace game
