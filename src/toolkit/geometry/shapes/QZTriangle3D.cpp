/*
 * Answers closeness, containment and crossing questions for a triangle, mostly through cross
 * products and shares of its corners. The outline queries go through Lines, which reads the
 * current corners, while normal, centroid and the circle are stored results. After Set or a direct
 * change to a corner, ComputeNormal and ComputeCentroid must run before those two are read, and
 * CircumCircle before its circle is.
 */
#include "toolkit/geometry/shapes/QZTriangle3D.h"

#include <utility>

#include "engine/core/Value.h"
#include "foundation/debug/GizmoExtensions.h"
#include "foundation/debug/Gizmos.h"

namespace Tessera {

using engine::Vector3;

QZTriangle3D QZTriangle3D::CreateEquilateral(const Vector3& center, float radius) {
    const auto corner = [&](int third) {
        // The angles are 0, 120 and 240 degrees from the z axis; the first corner is center + (0,
        // 0, radius).
        const float angle = float(third) * 2 * engine::kPi / 3;
        return center + Vector3{std::sin(angle), 0, std::cos(angle)} * radius;
    };
    return {corner(0), corner(1), corner(2)};
}

QZTriangle3D& QZTriangle3D::FlipVertexOrder() {
    // Swapping two corners reverses the winding, so the normal is computed anew; the centroid does
    // not depend on the order.
    std::swap(a, c);
    ComputeNormal();
    return *this;
}

Vector3 QZTriangle3D::GetClosestPointTo(const Vector3& p) const {
    Vector3 closest = a;
    for (const QZLine3D& line : Lines()) {
        const Vector3 point = line.ClosestPointTo(p);
        if ((p - point).squaredLength() < (p - closest).squaredLength()) closest = point;
    }
    return closest;
}

// If the foot of p on the plane falls inside, that foot is the answer; otherwise the nearest point
// must lie on the outline.
Vector3 QZTriangle3D::ClosestPointOnSurface(const Vector3& p) const {
    const Vector3 n = cross(b - a, c - a);
    const float size = n.squaredLength();
    // Corners on one line span no plane, and the divisions below would fail.
    if (size == 0) return GetClosestPointTo(p);
    // The share of each corner in the foot of p; outside the triangle one of them is negative.
    const float u = dot(n, cross(b - p, c - p)) / size, v = dot(n, cross(c - p, a - p)) / size, w = 1 - u - v;
    return u >= 0 && v >= 0 && w >= 0 ? FromBarycentric({u, v, w}) : GetClosestPointTo(p);
}

bool QZTriangle3D::ContainsPoint(const Vector3& p) const {
    // Writes p - a as u * e0 + w * e1. With corners (0,0,0), (1,0,0), (0,1,0) and p (0.25,0.25,5),
    // both are 0.25, so p is inside. Edges count as inside.
    const Vector3 e0 = c - a, e1 = b - a, e2 = p - a;
    const float d00 = dot(e0, e0), d01 = dot(e0, e1), d02 = dot(e0, e2), d11 = dot(e1, e1), d12 = dot(e1, e2);
    const float size = d00 * d11 - d01 * d01;
    if (size == 0) return false;
    const float u = (d11 * d02 - d01 * d12) / size, w = (d00 * d12 - d01 * d02) / size;
    return u >= 0 && w >= 0 && u + w <= 1;
}

bool QZTriangle3D::IntersectsLine(const QZLine3D& line, bool includeEndPoints) const {
    for (const QZLine3D& edge : Lines()) {
        Vector3 crossing;
        if (!line.GetIntersection(edge, crossing, includeEndPoints)) continue;
        // GetIntersection takes the edge as an endless line, so the crossing must also lie between
        // its ends.
        if (!Vector3Extensions::IsPointBetweenTwoPoints(crossing, edge.a, edge.b, 0.00001f)) continue;
        return includeEndPoints || !(approximately(crossing, edge.a) || approximately(crossing, edge.b));
    }
    return false;
}

bool QZTriangle3D::IntersectsTriangle(const QZTriangle3D& triangle, bool includeEndPoints) const {
    for (const QZLine3D& line : triangle.Lines())
        if (IntersectsLine(line, includeEndPoints)) return true;
    return false;
}

bool QZTriangle3D::CircumCircle(const Vector3& p) {
    circumcenter = {};
    const Vector3 toB = b - a, toC = c - a;
    // Signed, and zero when the corners are in line as seen along z. In that case circumcenter is
    // already reset and radius stays as it was. Corners (0,0), (2,0), (0,2) give 4, a centre of
    // (1,1) and a radius of about 1.41.
    const float twiceArea = toB.x * toC.y - toB.y * toC.x;
    if (twiceArea == 0) return false;
    const float sizeB = toB.x * toB.x + toB.y * toB.y, sizeC = toC.x * toC.x + toC.y * toC.y;
    const engine::Vector2 toCenter{(toC.y * sizeB - toB.y * sizeC) / (2 * twiceArea),
                                   (toB.x * sizeC - toC.x * sizeB) / (2 * twiceArea)};
    circumcenter = {a.x + toCenter.x, a.y + toCenter.y, 0};
    radius = toCenter.length();
    const engine::Vector2 toPoint{p.x - circumcenter.x, p.y - circumcenter.y};
    return toPoint.squaredLength() <= toCenter.squaredLength();
}

bool QZTriangle3D::SharesVertexWith(const QZTriangle3D& triangle) const {
    for (const Vector3& own : {a, b, c})
        for (const Vector3& other : {triangle.a, triangle.b, triangle.c})
            if (approximately(own, other)) return true;
    return false;
}

Vector3 QZTriangle3D::ToBarycentric(const Vector3& p) const {
    const Vector3 n = cross(b - a, c - a);
    const float size = n.squaredLength();
    // A triangle without area gives the whole share to a. Otherwise the shares add up to 1, and
    // one is negative for points that fall outside.
    if (size == 0) return {1, 0, 0};
    const float first = dot(n, cross(b - p, c - p)) / size, second = dot(n, cross(c - p, a - p)) / size;
    return {first, second, 1 - first - second};
}

std::vector<Vector3>& QZTriangle3D::GetVertexArray(std::vector<Vector3>& array, int offset) const {
    // The array must already hold offset + 3 elements; at() throws instead of growing it.
    for (const Vector3& corner : {c, b, a}) array.at(size_t(offset++)) = corner;
    return array;
}

std::vector<Vector3>& QZTriangle3D::GetNormalArray(std::vector<Vector3>& array, int offset) const {
    // Copies the stored normal, which has to be up to date with the corners.
    for (int i = 0; i < 3; ++i) array.at(size_t(offset + i)) = normal;
    return array;
}

std::string QZTriangle3D::toString() const {
    const auto text = [](const Vector3& corner) { return engine::Value(corner).toText(); };
    return "QZTriangle3D: " + text(a) + "," + text(b) + "," + text(c);
}

std::string QZTriangle3D::toStringBetter() const {
    const auto text = Vector3Extensions::ToStringBetter;
    return "QZTriangle3D: " + text(a) + "," + text(b) + "," + text(c);
}

void QZTriangle3D::DrawGizmos() const {
    for (const QZLine3D& line : Lines()) game::Gizmos::DrawLine(line.a, line.b);
    game::GizmoExtensions::DrawCross(centroid, 0.1f);
    game::Gizmos::DrawRay(centroid, normal);
    game::GizmoExtensions::DrawWireCircle(circumcenter, radius);
}

}  // namespace Tessera
