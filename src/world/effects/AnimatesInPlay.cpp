#include "world/effects/AnimatesInPlay.h"

#include "engine/draw/effects/Animation.h"
#include "gameflow/GameController.h"

namespace game {

COMPONENT(AnimatesInPlay) {}

void AnimatesInPlay::created() { animation_ = object().component<Animation>(); }

void AnimatesInPlay::update() {
    if (animation_) animation_->speed = GameController::instance()->gameIsPaused ? 0 : 1;
}

}  // namespace game
