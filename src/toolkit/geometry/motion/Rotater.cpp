/*
 * Adds a turn about `axis` each frame: `rotSpeed` 90 over 0.02 seconds gives 1.8 degrees.
 */
#include "toolkit/geometry/motion/Rotater.h"

namespace Tessera {

COMPONENT(Rotater) {
    FIELD(axis);
    FIELD(rotSpeed);
}

void Rotater::update() {
    object().setLocalRotation(object().localRotation() * Quaternion::aroundAxis(rotSpeed * Time::delta, axis));
}

}  // namespace Tessera
