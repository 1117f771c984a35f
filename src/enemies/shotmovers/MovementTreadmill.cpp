#include "enemies/shotmovers/MovementTreadmill.h"

namespace game {

COMPONENT(MovementTreadmill) { BASE(Movement); }

void MovementTreadmill::updateWhileAlive() {
    position.z += way(speed) * direction.z;
    object().setLocalPosition(position);
}

}  // namespace game
