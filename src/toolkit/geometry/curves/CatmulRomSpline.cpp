#include "toolkit/geometry/curves/CatmulRomSpline.h"

#include <algorithm>
#include <stdexcept>

#include "toolkit/geometry/curves/CurveGizmo.h"
#include "toolkit/geometry/numbers/Interpolation.h"

namespace Tessera {

using engine::Vector3;

namespace {

void checkSpline(CatmulRomSpline::Points points, float t) {
    if (points.size() < 4 || !(t >= 0)) throw std::out_of_range("a spline needs four points and a place on it");
}

struct SplinePlace {
    const Vector3* p;  // the four points around the section
    float u;
};

SplinePlace evenPlace(CatmulRomSpline::Points points, float t) {
    checkSpline(points, t);
    const int last = int(points.size()) - 4;
    const float s = t * float(last + 1);
    const int section = s < float(last) ? int(s) : last;
    return {&points[size_t(section)], s - float(section)};
}

}  // namespace

Vector3 CatmulRomSpline::Interp(Points points, float t) {
    const auto [p, u] = evenPlace(points, t);
    return Interpolation::Catmull(p[0], p[1], p[2], p[3], u);
}

Vector3 CatmulRomSpline::Velocity(Points points, float t) {
    const auto [p, u] = evenPlace(points, t);
    const Vector3 &a = p[0], &b = p[1], &c = p[2], &d = p[3];
    return 1.5f * (3 * b - a - 3 * c + d) * (u * u) + (2 * a - 5 * b + 4 * c - d) * u + 0.5f * c - 0.5f * a;
}

void CatmulRomSpline::GizmoDraw(Points points, float t) {
    drawCurveGizmo([&](float at) { return Interp(points, at); }, t, Velocity(points, t));
}

Vector3 CatmulRomSpline::InterpConstantSpeed(Points points, float t) {
    checkSpline(points, t);
    const auto size = [&](size_t k) { return (points[k + 1] - points[k]).squaredLength(); };
    float total = 0;
    for (size_t k = 0; k + 1 < points.size(); ++k) total += size(k);

    const size_t last = points.size() - 3;
    size_t section = 1;
    double u = 0;
    for (float s = 0;; ++section) {
        const double from = s / total;
        s += size(section);
        u = (t - from) / (s / total - from);  // not a number where the section has no length
        if ((u >= 0 && u <= 1) || section == last) break;
    }
    const Vector3* p = &points[section - 1];
    return Interpolation::Catmull(p[0], p[1], p[2], p[3], u > 0 ? float(std::min(u, 1.0)) : 0);
}

}  // namespace Tessera
