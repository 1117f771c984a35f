/*
 * Samples a curve in each update and hands the points to a ribbon as one line, without forcing a
 * rebuild. `start` first fills empty references from its own object, since `update` needs both.
 */
#include "toolkit/geometry/lines/QZLineRendererFromCurve3DTransform.h"

#include "toolkit/geometry/curves/Curve3DTransform.h"
#include "toolkit/geometry/lines/QZLineRenderer.h"

namespace Tessera {

COMPONENT(QZLineRendererFromCurve3DTransform) {
    FIELD(curve3DTransform);
    FIELD(qzlineRenderer);
    FIELD(subdivisionLevel);
}

void QZLineRendererFromCurve3DTransform::start() {
    if (!curve3DTransform) curve3DTransform = object().component<Curve3DTransform>();
    if (!qzlineRenderer) qzlineRenderer = object().component<QZLineRenderer>();
}

void QZLineRendererFromCurve3DTransform::update() {
    qzlineRenderer->SetPositions(curve3DTransform->GetVector3List(subdivisionLevel), false);
}

}  // namespace Tessera
