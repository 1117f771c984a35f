/*
 * Hands the recorded points of two moving objects to a ribbon as its edges in each update. `start`
 * turns `computeLeftRightSide` off, so that the ribbon takes these edges instead of deriving them
 * from `rawLine`.
 */
#include "toolkit/geometry/lines/QZLineRendererFromMultiMovingTransform.h"

#include "toolkit/geometry/curves/CurveFromMovingTransform.h"
#include "toolkit/geometry/lines/QZLineRenderer.h"

namespace Tessera {

COMPONENT(QZLineRendererFromMultiMovingTransform) {
    FIELD(qzLineRenderer);
    FIELD(movingTransformLeft);
    FIELD(movingTransformRight);
}

void QZLineRendererFromMultiMovingTransform::start() { qzLineRenderer->computeLeftRightSide = false; }

void QZLineRendererFromMultiMovingTransform::update() {
    qzLineRenderer->SetPositions(movingTransformLeft->points, movingTransformRight->points);
}

}  // namespace Tessera
