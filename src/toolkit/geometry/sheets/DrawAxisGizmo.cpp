/*
 * Draws a wire ball and an object's axes as guide lines; with highlightSelected off, drawGizmos
 * calls drawGizmosSelected, so both messages share one drawing.
 */
#include "toolkit/geometry/sheets/DrawAxisGizmo.h"

#include "foundation/debug/GizmoExtensions.h"
#include "foundation/debug/Gizmos.h"

namespace Tessera {

COMPONENT(DrawAxisGizmo) {
    FIELD(sphere);
    FIELD(axis);
    FIELD(sphereRadius);
    FIELD(axisRadius);
    FIELD(highlightSelected);
    MESSAGE(drawGizmos);
    MESSAGE(drawGizmosSelected);
}

void DrawAxisGizmo::drawGizmosSelected() {
    if (sphere) game::Gizmos::DrawWireSphere(object().position(), sphereRadius);
    if (axis) game::GizmoExtensions::DrawAxis(object(), axisRadius);
}

}  // namespace Tessera
