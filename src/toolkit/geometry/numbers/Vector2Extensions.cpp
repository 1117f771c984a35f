/*
 * Finds where lines, circles and segments in the plane meet or come closest. Places on a line are
 * worked out as fractions of the step between its two points, and the segment functions accept or
 * clamp them to 0 to 1. The distance between segments looks for a crossing first and projects end
 * points only when there is none.
 */
#include "toolkit/geometry/numbers/Vector2Extensions.h"

namespace Tessera {

using engine::Vector2;
using engine::Vector3;

int Vector2Extensions::FindLineCircleIntersections(float cx, float cy, float radius, Vector2 point1, Vector2 point2,
                                                   Vector2& intersection1, Vector2& intersection2) {
    constexpr float none = std::numeric_limits<float>::quiet_NaN();
    intersection1 = intersection2 = {none, none};
    const Vector2 d = point2 - point1, q = point1 - Vector2{cx, cy};
    // Putting point1 + t * d into the circle's equation gives a*t^2 + b*t + c = 0. With radius 5
    // about the origin and a line from (-10, 0) to (0, 0), a = 100, b = -200, c = 75 and det =
    // 10000. So t is 1.5, then 0.5, and the first point is the one farther along: (5, 0), then
    // (-5, 0).
    const float a = d.squaredLength(), b = 2 * dot(d, q), c = q.squaredLength() - radius * radius;
    const float det = b * b - 4 * a * c;
    // Coinciding points give no direction and would lead to a division by zero below.
    if (a <= 0.0000001f || det < 0) return 0;
    intersection1 = point1 + d * ((-b + std::sqrt(det)) / (2 * a));
    if (det == 0) return 1;
    intersection2 = point1 + d * ((-b - std::sqrt(det)) / (2 * a));
    return 2;
}

bool Vector2Extensions::TestLineAgainstCircle(Vector2 point1, Vector2 point2, Vector2 center, float radius) {
    Vector2 first, second;
    return FindLineCircleIntersections(center.x, center.y, radius, point1, point2, first, second) > 0;
}

bool Vector2Extensions::LineIntersection(Vector2 p1, Vector2 p2, Vector2 p3, Vector2 p4, Vector2& intersection) {
    const auto apart = [](float a1, float a2, float b1, float b2) {
        return std::max(a1, a2) < std::min(b1, b2) || std::max(b1, b2) < std::min(a1, a2);
    };
    if (apart(p1.x, p2.x, p3.x, p4.x) || apart(p1.y, p2.y, p3.y, p4.y)) return false;
    const Vector2 a = p2 - p1, b = p3 - p4, c = p1 - p3;
    // d / f and e / f are the fractions along the first and second segment. For (0, 0)-(4, 4) and
    // (0, 4)-(4, 0), f = -32 and d = e = -16, so both are 0.5 and the crossing is (2, 2). `f` can
    // be negative, hence the two ways round in `within`.
    const float f = a.y * b.x - a.x * b.y, d = b.y * c.x - b.x * c.y, e = a.x * c.y - a.y * c.x;
    const auto within = [f](float part) { return f > 0 ? part >= 0 && part <= f : part <= 0 && part >= f; };
    if (f == 0 || !within(d) || !within(e)) return false;
    intersection = {p1.x + a.x * d / f, p1.y + a.y * d / f};
    return true;
}

// Here `x` and `y` are axis numbers, not coordinates.
bool Vector2Extensions::lineIntersection(int x, int y, const Vector3& p1, const Vector3& p2, const Vector3& p3,
                                         const Vector3& p4, Vector3& intersection) {
    Vector2 crossing;
    if (!LineIntersection(plane(x, y, p1), plane(x, y, p2), plane(x, y, p3), plane(x, y, p4), crossing)) return false;
    intersection[x] = crossing.x;
    intersection[y] = crossing.y;
    return true;
}

Vector2 Vector2Extensions::ClosestPointOnLineToPoint(Vector2 p, Vector2 a, Vector2 b) {
    const float size = SqDistance(a, b);
    if (engine::approximately(size, 0)) return a;
    const float t = dot(p - a, b - a) / size;
    return t < 0 ? a : t > 1 ? b : a + (b - a) * t;
}

float Vector2Extensions::LineToLineDistance(Vector2 aStart, Vector2 aEnd, Vector2 bStart, Vector2 bEnd, Vector2& aClose,
                                            Vector2& bClose) {
    Vector2 crossing;
    if (LineIntersection(aStart, aEnd, bStart, bEnd, crossing)) {
        aClose = bClose = crossing;
        return 0;
    }
    aClose = aStart;
    bClose = bStart;
    float best = std::numeric_limits<float>::max();
    const auto weigh = [&](Vector2 onA, Vector2 onB) {
        const float size = SqDistance(onA, onB);
        if (size >= best) return;
        best = size;
        aClose = onA;
        bClose = onB;
    };
    // Segments that do not cross are closest at an end of one of them, so four projections cover
    // it. Overlapping parallel ones also get here and come out as 0: for (0, 0)-(4, 0) and (2,
    // 0)-(6, 0), the end (4, 0) lies on the second.
    weigh(aStart, ClosestPointOnLineToPoint(aStart, bStart, bEnd));
    weigh(aEnd, ClosestPointOnLineToPoint(aEnd, bStart, bEnd));
    weigh(ClosestPointOnLineToPoint(bStart, aStart, aEnd), bStart);
    weigh(ClosestPointOnLineToPoint(bEnd, aStart, aEnd), bEnd);
    return std::sqrt(best);
}

}  // namespace Tessera
