#pragma once
#include <span>

#include "toolkit/geometry/numbers/Vector3Extensions.h"

namespace Tessera {

/// A segment in space.
struct QZLine3D {
    using Vector3 = engine::Vector3;

    Vector3 a, b;

    void Set(const Vector3& p1, const Vector3& p2) { a = p1, b = p2; }
    void Reset() { *this = {}; }

    float GetLength() const { return distance(a, b); }
    Vector3 GetDirection() const { return b - a; }
    Vector3 GetNormalizedDirection() const { return (b - a).normalized(); }
    Vector3 GetHalfWay() const { return (a + b) * 0.5f; }
    /// From `a` at 0 to `b` at 1 and beyond.
    Vector3 GetPositionAlongLine(float t) const { return a + (b - a) * t; }
    Vector3 ClosestPointTo(const Vector3& p) const { return Vector3Extensions::ClosestPointOnLineSegment(a, b, p); }

    /// Where this segment meets the endless line through the other.
    bool GetIntersection(const QZLine3D& other, Vector3& intersection, bool includeEndPoints) const {
        return Vector3Extensions::LineLineIntersection(intersection, a, GetDirection(), other.a, other.GetDirection(),
                                                       0.00001f, includeEndPoints);
    }
    /// The segment whose line is met first on the way from `line.a`, or null; `bestIntersection` is written with it.
    static const QZLine3D* FindFirstIntersection(const QZLine3D& line, std::span<const QZLine3D> segments,
                                                 Vector3& bestIntersection);
    void GizmoDraw() const;
};

}  // namespace Tessera
