/*
 * Fetches the mover once at the start, then advances it every frame.
 */
#include "world/terrain/Treadmill.h"

#include "enemies/movers/Movement.h"

namespace game {

COMPONENT(Treadmill) {}

void Treadmill::start() { myMover = object().component<Movement>(); }
void Treadmill::update() { myMover->updatePosition(); }

}  // namespace game
