/*
 * Registers the marker on top of ActorThatPools, without listing target as a field.
 */
#include "screens/hud/TargetMarker.h"

namespace game {

COMPONENT(TargetMarker) { BASE(ActorThatPools); }

}  // namespace game
