/*
 * Registers a radial gun that adds no fields to its base.
 */
#include "player/guns/Player360Gun.h"

namespace game {

COMPONENT(Player360Gun) { BASE(RadialGun); }

}  // namespace game
