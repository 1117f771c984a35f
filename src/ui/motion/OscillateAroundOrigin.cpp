/*
 * Each frame puts the object on a sine wave about its parent's origin, with the other two
 * coordinates at zero.
 */
#include "ui/motion/OscillateAroundOrigin.h"

#include <cmath>

namespace game {

COMPONENT(OscillateAroundOrigin) {
    FIELD(period);
    FIELD(amplitude);
    FIELD(phase);
    FIELD(axis);
}

void OscillateAroundOrigin::update() {
    // Cut to one turn in double, before a long running time costs the float its precision.
    const float turns = period == 0 ? 0 : float(std::fmod(Time::now / double(period), 1.0));
    const float swing = amplitude * std::sin(2 * kPi * (turns + phase));
    object().setLocalPosition(axis == 1 ? Vector3{0, swing, 0} : Vector3{swing, 0, 0});
}

}  // namespace game
