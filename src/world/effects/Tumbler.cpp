#include "world/effects/Tumbler.h"

namespace game {

COMPONENT(Tumbler) {
    FIELD(speed);
    FIELD(rotateVector);
}

void Tumbler::update() {
    object().setLocalRotation(object().localRotation() * Quaternion::aroundAxis(speed * Time::delta, rotateVector));
}

}  // namespace game
