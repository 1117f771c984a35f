/*
 * Each time it is enabled it plays one clip picked at random from its list on myAnimation.
 */
#include "world/flipbooks/AnimationSwapper.h"

#include "engine/draw/effects/Animation.h"
#include "foundation/device/SystemHelper.h"

namespace game {

COMPONENT(AnimationSwapper) {
    FIELD(AnimationsToPlay);
    FIELD(myAnimation);
}

void AnimationSwapper::enabled() { myAnimation->play(SystemHelper::randomElement(AnimationsToPlay)); }

}  // namespace game
