/*
 * Each update sets the speed of the Animation to 0 while play stands still and to 1 otherwise.
 */
#include "world/effects/AnimatesInPlay.h"

#include "engine/draw/effects/Animation.h"
#include "gameflow/PlayTime.h"

namespace game {

COMPONENT(AnimatesInPlay) {}

void AnimatesInPlay::created() { animation_ = object().component<Animation>(); }

void AnimatesInPlay::update() {
    if (animation_) animation_->speed = playStandsStill() ? 0 : 1;
}

}  // namespace game
