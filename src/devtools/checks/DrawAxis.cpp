/*
 * Draws the object's axes at gizmoSize through the shared GizmoExtensions on each drawGizmos
 * message.
 */
#include "devtools/checks/DrawAxis.h"

#include "foundation/debug/GizmoExtensions.h"

namespace Tessera {

COMPONENT(DrawAxis) {
    FIELD(gizmoSize);
    MESSAGE(drawGizmos);
}

void DrawAxis::drawGizmos() const { game::GizmoExtensions::DrawAxis(object(), gizmoSize); }

}  // namespace Tessera
