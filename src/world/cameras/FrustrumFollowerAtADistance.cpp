/*
 * Puts its object at a fixed point and depth of a camera's view, without a ray: whenever it is
 * enabled, at start and, if asked to, after camera moves.
 */
#include "world/cameras/FrustrumFollowerAtADistance.h"

#include "engine/draw/Camera.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"

namespace game {

COMPONENT(FrustrumFollowerAtADistance) {
    FIELD(viewportPosition);
    FIELD(theCamera);
    FIELD(distance);
    FIELD(scaleWithUI);
}

void FrustrumFollowerAtADistance::start() {
    setFrustrumPosition();
    // Read only here, so switching it on after start adds no observer.
    if (scaleWithUI)
        NotificationServer::instance().addObserver(*this, "CameraPositionWasChanged",
                                                   &FrustrumFollowerAtADistance::updateFrustrumPosition);
}

void FrustrumFollowerAtADistance::setFrustrumPosition() {
    if (theCamera) object().setPosition(theCamera->viewportToWorld({viewportPosition.x, viewportPosition.y, distance}));
}

void FrustrumFollowerAtADistance::updateFrustrumPosition() {
    // The delay lets whoever moved the camera finish first.
    AnimationHelper::playOnNextFrame(this, [this] { setFrustrumPosition(); });
}

}  // namespace game
