/*
 * Plays a randomly picked entry of AnimationsToPlay on myAnimation each time the component is
 * enabled.
 */
#include "world/AnimationSwapper.h"

#include "engine/draw/Animation.h"
#include "foundation/SystemHelper.h"

namespace game {

COMPONENT(AnimationSwapper) {
    FIELD(AnimationsToPlay);
    FIELD(myAnimation);
}

void AnimationSwapper::enabled() { myAnimation->play(SystemHelper::randomElement(AnimationsToPlay)); }

}  // namespace game
