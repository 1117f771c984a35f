#pragma once
#include <algorithm>
#include <vector>

#include "toolkit/geometry/curves/CurveCombiner.h"

namespace Tessera {

/// A line in space: on each axis the product of some curves.
class Curve3D : public Component {
public:
    CurveCombiner x, y, z;
    int points = 50;
    float lerpXCurveValue = 0.5f;
    Vector3 curveScale{1, 1, 1};
    bool drawGizmos = true;

    std::vector<Vector3> cachedPoints;  // from time 0 up to, but without, 1
    Vector3 cacheValue;                 // the last answer

    void update() override;
    Vector3 GetVector3AtTime(float t) { return pointWith(x.EvaluateMultipy(t), t); }
    /// With a blend of the first two curves of x in place of their product.
    Vector3 GetVector3AtTimeHacked(float t) { return pointWith(x.EvaluateLerped(t, lerpXCurveValue), t); }
    void ResetCachePoints() { cachedPoints.resize(size_t(std::max(points, 0))); }
    void drawGuides();

private:
    Vector3 pointWith(float xValue, float t);
};

}  // namespace Tessera
