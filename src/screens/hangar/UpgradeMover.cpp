/*
 * Two notifications slide a model between its home, where its local x and z are zero, and the
 * position in movement. Both directions go through one tween, which differs only in the way its
 * factor runs and in whether the model stays active at the end.
 */
#include "screens/hangar/UpgradeMover.h"

#include "engine/draw/Camera.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"

namespace game {

COMPONENT(UpgradeMover) {
    FIELD(geometry);
    FIELD(movement);
    FIELD(homeScreenPosition);
    FIELD(myCamera);
}

void UpgradeMover::start() {
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "UpgradeSlotShouldShow", &UpgradeMover::moveIn);
    server.addObserver(*this, "UpgradeSlotShouldHide", &UpgradeMover::moveOut);
    AnimationHelper::playOnNextFrame(this, [this] {
        if (myCamera) object().setPosition(myCamera->viewportToWorld(homeScreenPosition));
    });
}

void UpgradeMover::moveIn() {
    geometry->setActive(true);
    slide(false);
}

void UpgradeMover::moveOut() { slide(true); }

void UpgradeMover::slide(bool out) {
    stopAll();  // else the end of a slide out would hide what has just come in
    // Both ends take the model's present height, so the slide leaves y as it is.
    movement.y = geometry->localPosition().y;
    const Vector3 home{0, movement.y, 0};
    // On the way in the factor falls from 1 to 0, which leads from movement to home.
    AnimationHelper::lerpMe(
        this, 0.5f,
        [this, home, out](float part) { geometry->setLocalPosition(lerp(home, movement, out ? part : 1 - part)); },
        [this, out] { geometry->setActive(!out); });
}

}  // namespace game
