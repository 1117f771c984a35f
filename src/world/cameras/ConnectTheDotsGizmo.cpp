/*
 * Draws a line between each two neighbours in a list; an empty entry leaves a gap on both sides,
 * and fewer than two entries draw nothing.
 */
#include "world/cameras/ConnectTheDotsGizmo.h"

#include "foundation/debug/Gizmos.h"

namespace game {

COMPONENT(ConnectTheDotsGizmo) {
    FIELD(gizmoColor);
    FIELD(dots);
    MESSAGE(drawGizmos);
}

void ConnectTheDotsGizmo::drawGizmos() {
    Gizmos::current().color = gizmoColor;
    for (std::size_t i = 1; i < dots.size(); ++i)
        if (dots[i - 1] && dots[i]) Gizmos::DrawLine(dots[i - 1]->position(), dots[i]->position());
}

}  // namespace game
