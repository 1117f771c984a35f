#include "toolkit/geometry/curves/QZSpline3D.h"

#include "foundation/debug/GizmoExtensions.h"
#include "foundation/debug/Gizmos.h"

namespace Tessera {

using engine::Vector3;

void QZSpline3D::Setup(std::span<const Vector3> rawPoints, BernsteinPolynomial b, float tight) {
    pointList.insert(pointList.end(), rawPoints.begin(), rawPoints.end());
    bernstein = std::move(b);
    tightness = tight;
}

/// How far the handles of each point stand off it, so that the curve bends evenly there: three neighbours and
/// their handles hang together, which makes a chain of equations, solved forwards and then backwards.
std::vector<Vector3> QZSpline3D::FindCPoints() const {
    const std::vector<Vector3>& p = pointList;
    const size_t last = p.size() - 1;
    std::vector<Vector3> handles(p.size()), shift(p.size());
    std::vector<float> factor(p.size());
    factor[1] = -tightness;
    shift[1] = tightness * (p[2] - p[0]);
    for (size_t k = 2; k < last; ++k) {
        factor[k] = -1 / (1 / tightness + factor[k - 1]);
        shift[k] = -factor[k] * (p[k + 1] - p[k - 1] - shift[k - 1]);
    }
    for (size_t k = last - 1; k > 0; --k) handles[k] = shift[k] + factor[k] * handles[k + 1];
    return handles;
}

std::vector<Vector3> QZSpline3D::ToLineStrip3D(int res) {
    if (pointList.size() < 3) return pointList;
    res = std::max(res, 1);
    if (bernstein.resolution != res + 1) bernstein = BernsteinPolynomial(res + 1);
    const auto& [b0, b1, b2, b3, samples] = bernstein;
    const std::vector<Vector3> handles = FindCPoints();
    std::vector<Vector3> strip;
    for (size_t k = 0; k + 1 < pointList.size(); ++k) {
        const Vector3 &from = pointList[k], &to = pointList[k + 1];
        for (size_t j = 0; j < size_t(res); ++j)
            strip.push_back(from * b0[j] + (from + handles[k]) * b1[j] + (to - handles[k + 1]) * b2[j] + to * b3[j]);
    }
    strip.push_back(pointList.back());
    return strip;
}

void QZSpline3D::DrawGizmos() const {
    game::Gizmos::current().color = {1, 0, 1, 1};
    game::GizmoExtensions::DrawLineArray(pointList);
}

}  // namespace Tessera
