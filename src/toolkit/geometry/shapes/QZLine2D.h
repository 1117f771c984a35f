#pragma once
#include "toolkit/geometry/numbers/Vector2Extensions.h"

namespace Tessera {

struct QZLine3D;

/// A segment in the plane.
struct QZLine2D {
    using Vector2 = engine::Vector2;

    Vector2 a, b;

    /// Takes the place of the other on the ground.
    void SetFromXZ(const QZLine3D& other);

    /// Of length 1, to the right of the way from a to b; zero for a point.
    Vector2 Normal() const { return Vector2{b.y - a.y, a.x - b.x}.normalized(); }
    Vector2 Center() const { return (a + b) * 0.5f; }

    bool IsLeft(Vector2 p) const { return (p.y - a.y) * (b.x - a.x) - (p.x - a.x) * (b.y - a.y) > 0; }
    bool SameSide(Vector2 p, Vector2 q) const { return IsLeft(p) == IsLeft(q); }

    /// Ends included; `intersection` is written only when there is one.
    bool GetIntersection(const QZLine2D& other, Vector2& intersection) const;
    bool Intersects(const QZLine2D& other) const {
        Vector2 ignored;
        return GetIntersection(other, ignored);
    }
    float LineToLineDistance(const QZLine2D& other, Vector2& closestPoint, Vector2& otherClosestPoint) const {
        return Vector2Extensions::LineToLineDistance(a, b, other.a, other.b, closestPoint, otherClosestPoint);
    }
    float LineToPointDistance(Vector2 p, Vector2& closestPoint) const {
        return Vector2Extensions::PointToLineDistance(p, a, b, closestPoint);
    }
    float LineToPointDistance(Vector2 p) const { return Vector2Extensions::PointToLineDistance(p, a, b); }

private:
    bool overlap(const QZLine2D& other, Vector2& intersection) const;
};

}  // namespace Tessera
