/*
 * Sets the rotation again on each update, so turns made elsewhere do not last.
 */
#include "enemies/looks/LookStraightDown.h"

#include "engine/core/World.h"

namespace game {

COMPONENT(LookStraightDown) { FIELD(flip); }

void LookStraightDown::update() { object().lookAt(flip ? Vector3::forward : object().position() - Vector3::forward); }

}  // namespace game
