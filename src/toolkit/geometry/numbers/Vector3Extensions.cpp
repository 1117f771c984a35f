/*
 * Turns vectors and solves for nearest points and meeting points in space. The segment functions
 * compare an unscaled dot product with the squared length, so they divide only when the foot of
 * the perpendicular lies strictly inside the segment. The two intersection functions clear their
 * results before testing, so an early exit leaves zero vectors behind.
 */
#include "toolkit/geometry/numbers/Vector3Extensions.h"

#include "engine/core/SceneObject.h"

namespace Tessera {

using engine::Vector3;

std::vector<Vector3> Vector3Extensions::PositionsOf(std::span<const engine::Ref<engine::SceneObject>> transforms) {
    std::vector<Vector3> positions;
    for (const auto& transform : transforms) positions.push_back(transform->position());
    return positions;
}

Vector3 Vector3Extensions::RotateX(const Vector3& v, float angle) {
    const float c = std::cos(angle), s = std::sin(angle);
    return {v.x, v.y * c - v.z * s, v.z * c + v.y * s};
}

Vector3 Vector3Extensions::RotateY(const Vector3& v, float angle) {
    const float c = std::cos(angle), s = std::sin(angle);
    return {v.x * c + v.z * s, v.y, v.z * c - v.x * s};
}

Vector3 Vector3Extensions::RotateZ(const Vector3& v, float angle) {
    const float c = std::cos(angle), s = std::sin(angle);
    return {v.x * c - v.y * s, v.y * c + v.x * s, v.z};
}

Vector3 Vector3Extensions::SnapTo(const Vector3& v, float snapAngle) {
    const float angle = angleBetween(v, Vector3::up);
    // Straight up and straight down are settled first, because there the cross product below
    // vanishes and gives no axis to turn about.
    if (angle < snapAngle / 2) return Vector3::up * v.length();
    if (angle > 180 - snapAngle / 2) return -Vector3::up * v.length();
    if (snapAngle <= 0) return v;
    // At 50 degrees from up with a step of 45, the nearest multiple is 45, so the vector is turned
    // by -5 degrees and keeps its length.
    const float snapped = std::nearbyint(angle / snapAngle) * snapAngle;
    return engine::Quaternion::aroundAxis(snapped - angle, cross(Vector3::up, v)) * v;
}

Vector3 Vector3Extensions::ClosestPointOnLineSegment(const Vector3& a, const Vector3& b, const Vector3& c) {
    const Vector3 way = b - a;
    const float s = dot(c - a, way), size = way.squaredLength();
    // Equal ends give `s` and `size` of 0 and return `a` without dividing.
    return s <= 0 ? a : s >= size ? b : a + way * (s / size);
}

float Vector3Extensions::SqDistLineSegment(const Vector3& a, const Vector3& b, const Vector3& c) {
    const Vector3 way = b - a, e = c - a;
    const float s = dot(way, e), size = way.squaredLength();
    // Pythagoras, without building the foot point: for (0, 0, 0) to (10, 0, 0) and c = (3, 4, 0),
    // s = 30 and size = 100, so 25 - 9 = 16.
    return s <= 0 ? e.squaredLength() : s >= size ? SqDistance(c, b) : e.squaredLength() - s * s / size;
}

bool Vector3Extensions::IsPointBetweenTwoPoints(const Vector3& p, const Vector3& end1, const Vector3& end2,
                                                float floatErrorFactor) {
    const engine::Vector2 d{end2.x - end1.x, end2.y - end1.y}, q{p.x - end1.x, p.y - end1.y};
    // The cross product is the distance from the line times the segment's length, so the tolerance
    // tightens as segments grow: 0.1 on a length of 10 allows a stray of 0.01.
    if (std::fabs(q.y * d.x - q.x * d.y) > floatErrorFactor) return false;
    return dot(q, d) >= 0 && dot(q, d) <= d.squaredLength();
}

bool Vector3Extensions::LineLineIntersection(Vector3& intersection, const Vector3& linePoint1, const Vector3& lineVec1,
                                             const Vector3& linePoint2, const Vector3& lineVec2,
                                             float planarErrorFactor, bool includeEndPoints) {
    intersection = Vector3::zero;
    const Vector3 between = linePoint2 - linePoint1, c = cross(lineVec1, lineVec2);
    const float size = c.squaredLength();
    // The triple product is zero when both lines share a plane, and it grows with the lengths of
    // the vectors. A zero cross product means they are parallel.
    if (!(std::fabs(dot(between, c)) < planarErrorFactor) || size == 0) return false;
    const float s = dot(cross(between, lineVec2), c) / size;
    if (!(s >= 0 && s <= 1)) return false;
    intersection = linePoint1 + lineVec1 * s;
    // A meeting point ruled out here still stays in `intersection`, so the return value must be
    // checked.
    return includeEndPoints || !(Approximately(intersection, linePoint1) || Approximately(intersection, linePoint2));
}

int Vector3Extensions::Trilateration(const Vector3& P1, const Vector3& P2, const Vector3& P3, float r1, float r2,
                                     float r3, Vector3& S1, Vector3& S2) {
    S1 = S2 = Vector3::zero;
    const float d = distance(P1, P2);
    if (d == 0 || !(r2 >= d - r1 && r2 <= d + r1)) return 0;
    // Works in a frame with P1 at the origin, `ex` towards P2, `ey` towards P3 within their plane
    // and `ez` square to both. For P2 = (4, 0, 0), P3 = (0, 4, 0) and three radii of 3, x = 2, y =
    // 2 and height = 1, giving (2, 2, 1) and (2, 2, -1).
    const Vector3 ex = (P2 - P1) / d;
    const float i = dot(ex, P3 - P1);
    const Vector3 ey = NormalifyForTrilateration(P3 - P1 - i * ex), ez = cross(ex, ey);
    const float j = dot(ey, P3 - P1);
    // With the three centres in one line there is no plane to fix `ey`, and y would divide by
    // zero.
    if (j == 0) return 0;
    const float x = (r1 * r1 - r2 * r2 + d * d) / (2 * d);
    const float y = (r1 * r1 - r3 * r3 - x * x + (x - i) * (x - i) + j * j) / (2 * j);
    const float height = r1 * r1 - x * x - y * y;
    // A height of exactly 0 still returns 2, with both points the same.
    if (!(height >= 0)) return 0;
    const Vector3 foot = P1 + x * ex + y * ey, up = std::sqrt(height) * ez;
    S1 = foot + up;
    S2 = foot - up;
    return 2;
}

}  // namespace Tessera
