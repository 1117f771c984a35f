/*
 * Derives everything from the four turned corners: Corners feeds Sides, and the tests for points
 * and lines walk those sides with the segment functions. Nothing is cached, so changed fields
 * count at the next call.
 */
#include "toolkit/geometry/shapes/QZRect.h"

namespace Tessera {

using engine::Vector2;

std::array<Vector2, 4> QZRect::Corners() const {
    const float c = std::cos(Rot * engine::kRadians), s = std::sin(Rot * engine::kRadians);
    // Turns an offset from the centre. With Rot 90, Width 4 and Height 2 around the origin,
    // (-2,-1) lands on (1,-2).
    const auto corner = [&](float w, float h) { return Vector2{X + c * w - s * h, Y + s * w + c * h}; };
    const float w = Width / 2, h = Height / 2;
    return {corner(-w, -h), corner(w, -h), corner(w, h), corner(-w, h)};
}

std::array<QZLine2D, 4> QZRect::Sides() const {
    const auto [a, b, c, d] = Corners();
    return {{{a, b}, {b, c}, {c, d}, {d, a}}};
}

bool QZRect::Contains(Vector2 p) const {
    for (const QZLine2D& side : Sides())
        if (!side.SameSide(p, Center())) return false;
    return true;
}

// A line wholly inside touches no side and gives false, with both outputs cleared.
bool QZRect::Intersects(const QZLine2D& line, Vector2& firstIntersection, QZLine2D& intersectedSide) const {
    bool met = false;
    firstIntersection = {};
    intersectedSide = {};
    for (const QZLine2D& side : Sides()) {
        Vector2 crossing;
        if (!side.GetIntersection(line, crossing)) continue;
        // At a corner two sides give the same distance; the earlier one is kept.
        if (met && distance(line.a, crossing) >= distance(line.a, firstIntersection)) continue;
        met = true;
        firstIntersection = crossing;
        intersectedSide = side;
    }
    return met;
}

QZLine2D QZRect::GetClosestSide(Vector2 p) const {
    const auto sides = Sides();
    return *std::ranges::min_element(sides, {}, [p](const QZLine2D& side) { return side.LineToPointDistance(p); });
}

engine::Rect QZRect::ToEngineRect() const {
    // A 2 by 2 square turned by 45 degrees yields a box about 2.83 wide.
    const auto corners = Corners();
    const Vector2 min = Vector2Extensions::GetMin(corners), max = Vector2Extensions::GetMax(corners);
    return {min.x, min.y, max.x - min.x, max.y - min.y};
}

}  // namespace Tessera
