#include "world/effects/Tumbler.h"

#include "world/effects/ForWeeks.h"

namespace game {

COMPONENT(Tumbler) {
    FIELD(speed);
    FIELD(rotateVector);
}

void Tumbler::update() { turnFurther(object(), Quaternion::aroundAxis(speed * Time::delta, rotateVector)); }

}  // namespace game
