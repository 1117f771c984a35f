/*
 * Registers the mover, whose whole flight comes from the base.
 */
#include "enemies/movers/MovementSimpleForward.h"

namespace game {

COMPONENT(MovementSimpleForward) { BASE(Movement); }

}  // namespace game
