#pragma once
#include <optional>

#include "engine/core/Component.h"

namespace engine {
class Camera;
}

namespace game {

/// What a camera sees of the play plane, to be kept when its field of view changes.
struct ViewFit {
    Vector3 minPoint, maxPoint;  // of the plane, in the middle of the picture's lower and upper edge
    Vector3 camForward;

    /// A point stays as it is where the camera does not see the plane.
    void measure(const engine::Camera& camera, float planeHeight);
    /// Where the camera must stand so that its picture, now this many degrees high, ends at the same two points.
    std::optional<Vector3> positionFor(float fieldOfView) const;
};

}  // namespace game
