#pragma once
#include "toolkit/geometry/numbers/VectorExtensions.h"

namespace Tessera {

/// Lines, circles and segments in the plane. Where it says so, two axes of space are taken as the plane.
class Vector2Extensions : public VectorExtensions<engine::Vector2> {
    using Vector2 = engine::Vector2;
    using Vector3 = engine::Vector3;

public:
    static float SqrMagnitude(Vector2 a) { return a.squaredLength(); }

    /// Whether `c` lies to the left of the line from `a` to `b`; a point on it does not.
    static bool IsLeft(Vector2 a, Vector2 b, Vector2 c) {
        return (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x) > 0;
    }
    static bool IsLeft(float x1, float y1, float x2, float y2, float x3, float y3) {
        return IsLeft({x1, y1}, {x2, y2}, {x3, y3});
    }
    static bool IsLeftXY(const Vector3& a, const Vector3& b, const Vector3& c) { return isLeft(0, 1, a, b, c); }
    static bool IsLeftXZ(const Vector3& a, const Vector3& b, const Vector3& c) { return isLeft(0, 2, a, b, c); }
    static bool IsLeftYZ(const Vector3& a, const Vector3& b, const Vector3& c) { return isLeft(1, 2, a, b, c); }

    /// How often the endless line through the two points meets the circle, and where; what is missing is not a number.
    static int FindLineCircleIntersections(float cx, float cy, float radius, Vector2 point1, Vector2 point2,
                                           Vector2& intersection1, Vector2& intersection2);
    static bool TestLineAgainstCircle(Vector2 point1, Vector2 point2, Vector2 center, float radius);
    /// The centre itself has no closest point and comes back.
    static Vector2 ClosestPointOnCircle(Vector2 pos, Vector2 center, float radius) {
        return center + SetMag(pos - center, radius);
    }

    /// Whether two segments cross, ends included; `intersection` is written only then. Parallel ones never do.
    static bool LineIntersection(Vector2 p1, Vector2 p2, Vector2 p3, Vector2 p4, Vector2& intersection);
    static bool LineIntersection(float x1, float y1, float x2, float y2, float x3, float y3, float x4, float y4,
                                 Vector2& intersection) {
        return LineIntersection({x1, y1}, {x2, y2}, {x3, y3}, {x4, y4}, intersection);
    }
    /// These write the two axes they look at.
    static bool LineIntersectionXY(const Vector3& p1, const Vector3& p2, const Vector3& p3, const Vector3& p4,
                                   Vector3& intersection) {
        return lineIntersection(0, 1, p1, p2, p3, p4, intersection);
    }
    static bool LineIntersectionXZ(const Vector3& p1, const Vector3& p2, const Vector3& p3, const Vector3& p4,
                                   Vector3& intersection) {
        return lineIntersection(0, 2, p1, p2, p3, p4, intersection);
    }
    static bool LineIntersectionYZ(const Vector3& p1, const Vector3& p2, const Vector3& p3, const Vector3& p4,
                                   Vector3& intersection) {
        return lineIntersection(1, 2, p1, p2, p3, p4, intersection);
    }

    static Vector2 ClosestPointOnLineToPoint(Vector2 p, Vector2 a, Vector2 b);
    static float PointToLineDistanceSq(Vector2 p, Vector2 a, Vector2 b, Vector2& closestPointOnLine) {
        closestPointOnLine = ClosestPointOnLineToPoint(p, a, b);
        return SqDistance(p, closestPointOnLine);
    }
    static float PointToLineDistanceSq(Vector2 p, Vector2 a, Vector2 b) {
        return SqDistance(p, ClosestPointOnLineToPoint(p, a, b));
    }
    static float PointToLineDistance(Vector2 p, Vector2 a, Vector2 b, Vector2& closestPointOnLine) {
        return std::sqrt(PointToLineDistanceSq(p, a, b, closestPointOnLine));
    }
    static float PointToLineDistance(Vector2 p, Vector2 a, Vector2 b) {
        return std::sqrt(PointToLineDistanceSq(p, a, b));
    }
    /// Between two segments, and the points of each that are closest to the other.
    static float LineToLineDistance(Vector2 aStart, Vector2 aEnd, Vector2 bStart, Vector2 bEnd, Vector2& aClose,
                                    Vector2& bClose);

private:
    static Vector2 plane(int x, int y, const Vector3& v) { return {v[x], v[y]}; }
    static bool isLeft(int x, int y, const Vector3& a, const Vector3& b, const Vector3& c) {
        return IsLeft(plane(x, y, a), plane(x, y, b), plane(x, y, c));
    }
    static bool lineIntersection(int x, int y, const Vector3& p1, const Vector3& p2, const Vector3& p3,
                                 const Vector3& p4, Vector3& intersection);
};

}  // namespace Tessera
