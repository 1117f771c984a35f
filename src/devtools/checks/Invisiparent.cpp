/*
 * Draws a cross or an arrow at the object's position; only the arrow follows its rotation, and a
 * hidden gizmo leaves the shared colour as it was.
 */
#include "devtools/checks/Invisiparent.h"

#include "foundation/debug/GizmoExtensions.h"
#include "foundation/debug/Gizmos.h"

namespace game {

COMPONENT(Invisiparent) {
    FIELD(drawsArrow);
    FIELD(size);
    FIELD(showsGizmo);
    FIELD(color);
    MESSAGE(drawGizmos);
}

void Invisiparent::drawGizmos() const {
    if (!showsGizmo) return;
    Gizmos::current().color = color;
    if (drawsArrow)
        GizmoExtensions::DrawArrow(object().position(), object().rotation(), size);
    else
        GizmoExtensions::DrawCross(object().position(), size);
}

}  // namespace game
