/*
 * Draws white lines between neighbours in a list of objects; a null entry leaves a gap, and fewer
 * than two entries draw nothing.
 */
#include "devtools/checks/GizmoLine.h"

#include "foundation/debug/Gizmos.h"

namespace Tessera {

COMPONENT(GizmoLine) {
    FIELD(transforms);
    MESSAGE(drawGizmos);
}

void GizmoLine::drawGizmos() const {
    game::Gizmos::current().color = Color::white;
    for (std::size_t i = 1; i < transforms.size(); ++i)
        if (transforms[i - 1] && transforms[i])
            game::Gizmos::DrawLine(transforms[i - 1]->position(), transforms[i]->position());
}

}  // namespace Tessera
