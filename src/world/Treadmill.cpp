/*
 * Calls updatePosition() in each update on the Movement that start() found on its object.
 */
#include "world/Treadmill.h"

#include "enemies/Movement.h"

namespace game {

COMPONENT(Treadmill) {}

void Treadmill::start() { myMover = object().component<Movement>(); }
void Treadmill::update() { myMover->updatePosition(); }

}  // namespace game
