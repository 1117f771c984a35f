#include "toolkit/geometry/curves/Curve3D.h"

#include "foundation/debug/GizmoExtensions.h"

namespace Tessera {

COMPONENT(Curve3D) {
    FIELD(x);
    FIELD(y);
    FIELD(z);
    FIELD(points);
    FIELD(lerpXCurveValue);
    FIELD(curveScale);
    FIELD(drawGizmos);
    ANSWER(drawGizmos, self.drawGuides());
}

void Curve3D::update() {
    ResetCachePoints();
    for (CurveCombiner* axis : {&x, &y, &z}) axis->Update(Time::delta);
    for (int i = 0; i < points; ++i) cachedPoints[size_t(i)] = GetVector3AtTime(float(i) / float(points));
}

Vector3 Curve3D::pointWith(float xValue, float t) {
    return cacheValue = scaled({xValue, y.EvaluateMultipy(t), z.EvaluateMultipy(t)}, curveScale);
}

void Curve3D::drawGuides() {
    if (!drawGizmos) return;
    ResetCachePoints();
    game::GizmoExtensions::DrawLineArray(cachedPoints);
}

}  // namespace Tessera
