/*
 * Sets the speed anew in each update, over any other change; without an `Animation` nothing
 * happens.
 */
#include "toolkit/geometry/motion/AnimationSpeed.h"

#include "engine/draw/effects/Animation.h"

namespace Tessera {

COMPONENT(AnimationSpeed) { FIELD(speed); }

void AnimationSpeed::update() {
    if (const Ref<Animation> animation = object().component<Animation>()) animation->speed = speed;
}

}  // namespace Tessera
