/*
 * Starts and stops the Animation on the same object as a secondary movement. Without an Animation
 * both calls do nothing.
 */
#include "player/SecondaryMovementAnimation.h"

#include "engine/draw/effects/Animation.h"

namespace game {

COMPONENT(SecondaryMovementAnimation) { BASE(SecondaryMovement); }

Animation* SecondaryMovementAnimation::animation() {
    // Looked up on first use, so a start message may come before any other set-up.
    if (!myAnimation) myAnimation = object().component<Animation>();
    return myAnimation;
}

void SecondaryMovementAnimation::startMovement() {
    Animation* movement = animation();
    if (!movement || !movement->clip) return;
    // The clip must loop, or the movement would end after one pass.
    movement->clip->loops = true;
    movement->play();
}

void SecondaryMovementAnimation::stopMovement() {
    if (Animation* movement = animation()) movement->stop();
}

}  // namespace game
