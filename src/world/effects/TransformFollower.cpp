/*
 * Holds two followers: one covers part of the remaining way each update, the other copies the
 * player's position in lateUpdate.
 */
#include "world/effects/TransformFollower.h"

#include "gameflow/GameController.h"
#include "player/PlayerController.h"

namespace game {

COMPONENT(TransformFollower) {
    FIELD(followTransform);
    FIELD(followOffset);
    FIELD(followSpeed);
}
COMPONENT(TransformFollowPlayer) {}

void TransformFollower::update() {
    if (!followTransform) return;
    // With followSpeed 1 a frame of 0.02 seconds covers 2% of the way; at zero or less it jumps
    // there at once.
    const float part = followSpeed > 0 ? Time::delta / followSpeed : 1;
    object().setPosition(lerp(object().position(), followTransform->position() + followOffset, part));
}

void TransformFollowPlayer::lateUpdate() {
    if (!player) player = GameController::instance()->player->object();
    object().setPosition(player->position());
}

}  // namespace game
