/*
 * Sends a ray from the camera through a point of the view and puts its object where the ray hits
 * something in the chosen layers. start() only registers for this; the placing follows one frame
 * after a camera move or the player's first input.
 */
#include "world/cameras/FrustrumFollower.h"

#include <algorithm>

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
    FIELD(fromSides);
    FIELD(fromMiddle);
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
    std::optional<Vector3> place = pointAt(viewportPosition);
    // When the ray hits nothing, the marker stays where it was.
    if (!place) return;
    // The limit at the sides needs a hit at both edges and is skipped otherwise.
    const auto left = fromSides > 0 ? pointAt({0, viewportPosition.y}) : std::nullopt;
    const auto right = left ? pointAt({1, viewportPosition.y}) : std::nullopt;
    if (right) {
        // Edges at -4 and 4 with fromSides 1 give room 3, so x stays within -3 and 3. With
        // fromSides 5 the room would be -1; held at 0, it keeps the bounds in order and puts the
        // marker in the middle.
        const float middle = (left->x + right->x) / 2, room = std::max((right->x - left->x) / 2 - fromSides, 0.0f);
        place->x = std::clamp(place->x, middle - room, middle + room);
    }
    // In that first example, a fromMiddle of 2 narrows the range further to -2 and 2.
    if (const auto middle = fromMiddle > 0 ? pointAt({0.5f, viewportPosition.y}) : std::nullopt)
        place->x = std::clamp(place->x, middle->x - fromMiddle, middle->x + fromMiddle);
    object().setPosition(*place);
}

std::optional<Vector3> FrustrumFollower::pointAt(Vector2 viewportPoint) const {
    const auto hit =
        World::current().get<Physics>().nearest(playerCamera->viewportRay(viewportPoint), 1000, playerInputMask);
    return hit ? std::optional(hit->point) : std::nullopt;
}

void FrustrumFollower::updateFrustrumPosition() {
    AnimationHelper::playOnNextFrame(this, [this] { setFrustrumPosition(); });
}

}  // namespace game
