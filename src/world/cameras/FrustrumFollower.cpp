#include "world/cameras/FrustrumFollower.h"

#include "engine/draw/Camera.h"
#include "engine/draw/models/MeshRenderer.h"
#include "engine/physics/Physics.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"

namespace game {

COMPONENT(FrustrumFollower) {
    FIELD(viewportPosition);
    FIELD(playerCamera);
    FIELD(playerInputMask);
}

void FrustrumFollower::start() {
    if (!playerCamera) playerCamera = Camera::main();
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "CameraPositionWasChanged", &FrustrumFollower::updateFrustrumPosition);
    server.addObserver(*this, "FirstPlayerInputNotification", &FrustrumFollower::updateFrustrumPosition);
    if (const Ref<MeshRenderer> marker = object().component<MeshRenderer>()) marker->setEnabled(false);
}

void FrustrumFollower::setFrustrumPosition() {
    if (!playerCamera) return;
    const auto hit =
        World::current().get<Physics>().nearest(playerCamera->viewportRay(viewportPosition), 1000, playerInputMask);
    if (hit) object().setPosition(hit->point);
}

void FrustrumFollower::updateFrustrumPosition() {
    AnimationHelper::playOnNextFrame(this, [this] { setFrustrumPosition(); });
}

}  // namespace game
