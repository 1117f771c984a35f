/*
 * Samples two curves at the same subdivision level and hands them to a ribbon as its left and
 * right edges, but only in updates where at least one has `wasDirty` set.
 */
#include "toolkit/geometry/lines/QZLineRendererFromMultiCurve3DTransform.h"

#include "toolkit/geometry/curves/Curve3DTransform.h"
#include "toolkit/geometry/lines/QZLineRenderer.h"

namespace Tessera {

COMPONENT(QZLineRendererFromMultiCurve3DTransform) {
    FIELD(left);
    FIELD(right);
    FIELD(qzlineRenderer);
    FIELD(subdivisionLevel);
}

void QZLineRendererFromMultiCurve3DTransform::update() {
    if (left->wasDirty || right->wasDirty)
        qzlineRenderer->SetPositions(left->GetVector3List(subdivisionLevel), right->GetVector3List(subdivisionLevel));
}

}  // namespace Tessera
