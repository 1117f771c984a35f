/*
 * Draws the camera's visible volume as twelve lines: for each corner of the view one from the near
 * to the far plane, and one to the next corner on both planes. The Camera has to be on the same
 * object.
 */
#include "devtools/checks/DrawCameraVolumeGizmo.h"

#include "engine/draw/Camera.h"
#include "foundation/debug/Gizmos.h"

namespace Tessera {

COMPONENT(DrawCameraVolumeGizmo) { MESSAGE(drawGizmos); }

void DrawCameraVolumeGizmo::drawGizmos() const {
    game::Gizmos::current().color = Color::white;
    const Camera& camera = *object().component<Camera>();
    const Vector2 corners[] = {{0, 0}, {1, 0}, {1, 1}, {0, 1}};
    // For the last corner, corner + 1 is 4, which the remainder turns into 0 and so closes the
    // rectangle.
    const auto at = [&](int corner, float distance) {
        return camera.viewportToWorld({corners[corner % 4].x, corners[corner % 4].y, distance});
    };
    for (int corner = 0; corner < 4; ++corner) {
        game::Gizmos::DrawLine(at(corner, camera.nearPlane), at(corner, camera.farPlane));
        for (const float distance : {camera.nearPlane, camera.farPlane})
            game::Gizmos::DrawLine(at(corner, distance), at(corner + 1, distance));
    }
}

}  // namespace Tessera
