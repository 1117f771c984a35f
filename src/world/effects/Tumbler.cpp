/*
 * Each update turns the object by speed times the frame time: 0.02 seconds at -10 give -0.2
 * degrees.
 */
#include "world/effects/Tumbler.h"

namespace game {

COMPONENT(Tumbler) {
    FIELD(speed);
    FIELD(rotateVector);
}

void Tumbler::update() { object().turnBy(Quaternion::aroundAxis(speed * Time::delta, rotateVector)); }

}  // namespace game
