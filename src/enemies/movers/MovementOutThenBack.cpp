/*
 * Registers the mover; its settingsName picks the keys that the base reads.
 */
#include "enemies/movers/MovementOutThenBack.h"

namespace game {

COMPONENT(MovementOutThenBack) { BASE(MovementWaitThenTurn); }

}  // namespace game
