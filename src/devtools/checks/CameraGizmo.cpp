/*
 * Draws lines between the positions of given objects, all in gizmoColor. The four corners are
 * required, and the four middles count only as a full set.
 */
#include "devtools/checks/CameraGizmo.h"

#include "foundation/debug/GizmoExtensions.h"
#include "foundation/debug/Gizmos.h"

namespace game {

COMPONENT(CameraGizmo) {
    FIELD(topLeft);
    FIELD(topRight);
    FIELD(bottomLeft);
    FIELD(bottomRight);
    FIELD(topCenter);
    FIELD(rightCenter);
    FIELD(leftCenter);
    FIELD(bottomCenter);
    FIELD(gizmoColor);
    MESSAGE(drawGizmos);
}

void CameraGizmo::drawGizmos() const {
    if (!topLeft || !topRight || !bottomLeft || !bottomRight) return;
    Gizmos::current().color = gizmoColor;
    // The first corner stands at the end again to close the outline.
    const Vector3 outline[] = {topLeft->position(), topRight->position(), bottomRight->position(),
                               bottomLeft->position(), topLeft->position()};
    GizmoExtensions::DrawLineArray(outline);
    // With one middle not set the frame is still there, but neither line of the cross.
    if (!topCenter || !rightCenter || !leftCenter || !bottomCenter) return;
    Gizmos::DrawLine(topCenter->position(), bottomCenter->position());
    Gizmos::DrawLine(rightCenter->position(), leftCenter->position());
}

}  // namespace game
