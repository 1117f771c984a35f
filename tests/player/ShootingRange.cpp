/*
 * Registers TestFlight with its base, so that outlines can name it.
 */
#include "player/ShootingRange.h"

namespace game {

COMPONENT(TestFlight) { BASE(Movement); }

}  // namespace game
