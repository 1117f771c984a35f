/*
 * Turns its object a little each frame toward the player's height and depth, and turns faster for
 * a short while after a restart.
 */
#include "world/cameras/CameraRoll.h"

#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"

namespace game {

COMPONENT(CameraRoll) {
    FIELD(playerTarget);
    FIELD(resetSpeed);
}

void CameraRoll::start() {
    NotificationServer::instance().addObserver(&object(), "GameShouldRestartNotification", [this] {
        resetSpeed = 5;
        AnimationHelper::playAfterDelay(this, 0.5f, [this] { resetSpeed = 1; });
    });
}

void CameraRoll::lateUpdate() {
    if (!playerTarget) return;
    const Vector3 here = object().position(), player = playerTarget->position();
    // The target borrows this object's own x, so the direction has no sideways part: from (2, 5,
    // 0) to a player at (9, 1, 10) it is (0, -4, 10).
    const Quaternion aim = Quaternion::look(Vector3{here.x, player.y, player.z} - here);
    object().setRotation(slerp(object().rotation(), aim, Time::delta * resetSpeed));
}

}  // namespace game
