/*
 * Finds where two flat segments meet. Pairs whose directions differ are solved as two linear
 * equations. Parallel pairs and single points go to overlap, which compares their ranges along one
 * axis.
 */
#include "toolkit/geometry/shapes/QZLine2D.h"

#include "toolkit/geometry/shapes/QZLine3D.h"

namespace Tessera {

using engine::Vector2;

void QZLine2D::SetFromXZ(const QZLine3D& other) {
    a = {other.a.x, other.a.z};
    b = {other.b.x, other.b.z};
}

// Solves a + d * ua = other.a + e * ub; both fractions must lie in 0 to 1. For (0,0)-(2,2) and
// (0,2)-(2,0), den is -8 and both are 0.5, giving (1,1).
bool QZLine2D::GetIntersection(const QZLine2D& other, Vector2& intersection) const {
    const Vector2 d = b - a, e = other.b - other.a, w = a - other.a;
    const float den = e.y * d.x - e.x * d.y;
    if (den == 0) return overlap(other, intersection);
    const float ua = (w.y * e.x - w.x * e.y) / den, ub = (w.y * d.x - w.x * d.y) / den;
    if (!(ua >= 0 && ua <= 1 && ub >= 0 && ub <= 1)) return false;
    intersection = a + d * ua;
    return true;
}

/// Of two lines with one direction, or of which one is a point: they meet where they share a stretch of one line.
bool QZLine2D::overlap(const QZLine2D& other, Vector2& intersection) const {
    const QZLine2D& longer = (b - a).squaredLength() >= (other.b - other.a).squaredLength() ? *this : other;
    const Vector2 way = longer.b - longer.a;
    const int axis = std::fabs(way.x) >= std::fabs(way.y) ? 0 : 1;
    const auto holds = [&](const QZLine2D& line, Vector2 p) {
        return p[axis] >= std::min(line.a[axis], line.b[axis]) && p[axis] <= std::max(line.a[axis], line.b[axis]);
    };
    const Vector2 apart = other.a - a;
    // A zero cross product puts both on one line; two points must coincide.
    if (way == Vector2{} ? apart != Vector2{} : way.x * apart.y != way.y * apart.x) return false;
    // The order decides which shared point is reported: for 0 to 4 and 2 to 6 along x it is 2.
    if (holds(other, a))
        intersection = a;
    else if (holds(*this, other.a))
        intersection = other.a;
    else if (holds(other, b))
        intersection = b;
    else
        return false;
    return true;
}

}  // namespace Tessera
