#include "toolkit/geometry/curves/CurveFromMovingTransform.h"

#include "foundation/debug/GizmoExtensions.h"

namespace Tessera {

COMPONENT(CurveFromMovingTransform) {
    FIELD(totalTime);
    FIELD(samples);
    FIELD(trackPositions);
    FIELD(drawGizmos);
    ANSWER(drawGizmos, if (self.drawGizmos) game::GizmoExtensions::DrawLineArray(self.points));
}

void CurveFromMovingTransform::update() {
    if (!trackPositions) return;
    curve.Add(object().position(), float(Time::now));
    curve.LimitByTime(totalTime);
    UpdatePoints();
}

void CurveFromMovingTransform::TrackPositions(bool track) {
    trackPositions = track;
    if (!track) Reset();
}

void CurveFromMovingTransform::UpdatePoints() {
    points.clear();
    for (int i = 0; i < samples; ++i)
        points.push_back(curve.Evaluate(float(Time::now) - float(i) * totalTime / float(samples)));
}

}  // namespace Tessera
