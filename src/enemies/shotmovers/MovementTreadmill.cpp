/*
 * Scrolls its object along z and, at each full lap, shifts it back while its children are moved
 * the opposite way.
 */
#include "enemies/shotmovers/MovementTreadmill.h"

#include <cmath>

namespace game {

COMPONENT(MovementTreadmill) {
    BASE(Movement);
    FIELD(lap);
}

void MovementTreadmill::updateWhileAlive() {
    position.z += way(speed) * direction.z;
    if (lap > 0 && std::fabs(position.z) >= lap) beginLap();
    object().setLocalPosition(position);
}

void MovementTreadmill::beginLap() {
    // With lap 132 and z at -133, rest is -1 and back is -132.
    const float rest = std::fmod(position.z, lap);
    const Vector3 back{0, 0, position.z - rest};
    for (SceneObject* carried : object().children()) carried->setLocalPosition(carried->localPosition() + back);
    position.z = rest;
}

}  // namespace game
