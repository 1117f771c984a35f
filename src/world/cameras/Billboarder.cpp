/*
 * Turns its object by the main camera's position in each update, and leaves it alone while there
 * is none.
 */
#include "world/cameras/Billboarder.h"

#include "engine/draw/Camera.h"

namespace game {

COMPONENT(Billboarder) { FIELD(lookAway); }

void Billboarder::update() {
    const Ref<Camera> camera = Camera::main();
    if (!camera) return;
    const Vector3 eye = camera->object().position();
    // The eye mirrored through the object lies straight behind it: object at 3 and eye at 1 give
    // 5.
    object().lookAt(lookAway ? 2 * object().position() - eye : eye);
}

}  // namespace game
