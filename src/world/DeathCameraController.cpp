/*
 * Registers the component, whose hooks do nothing unless a subclass overrides them.
 */
#include "world/DeathCameraController.h"

namespace game {

COMPONENT(DeathCameraController) {}

}  // namespace game
