/*
 * Replaces a line's points with the places of two objects, left first, in each `lateUpdate`; all
 * three references must be set.
 */
#include "toolkit/geometry/lines/QZLineRendererFromMovingPoints.h"

#include "engine/draw/effects/LineRenderer.h"

namespace Tessera {

COMPONENT(QZLineRendererFromMovingPoints) {
    FIELD(lineRenderer);
    FIELD(movingTransformLeft);
    FIELD(movingTransformRight);
}

void QZLineRendererFromMovingPoints::lateUpdate() {
    lineRenderer->positions = {movingTransformLeft->position(), movingTransformRight->position()};
}

}  // namespace Tessera
