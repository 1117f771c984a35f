#pragma once
#include <array>
#include <string>
#include <vector>

#include "toolkit/geometry/shapes/QZLine3D.h"

namespace Tessera {

/// A triangle in space. The normal and the centroid are those of the corners it was made with, until they are computed
/// anew.
class QZTriangle3D {
    using Vector3 = engine::Vector3;

public:
    Vector3 a, b, c;
    Vector3 normal, centroid;
    Vector3 circumcenter;  // these two are set by CircumCircle
    float radius = 0;

    QZTriangle3D(const Vector3& a, const Vector3& b, const Vector3& c) : a(a), b(b), c(c) {
        ComputeNormal();
        ComputeCentroid();
    }
    /// Lying flat, one corner forward.
    static QZTriangle3D CreateEquilateral(const Vector3& center, float radius);

    Vector3 ComputeCentroid() { return centroid = (a + b + c) / 3; }
    Vector3 ComputeNormal() { return normal = cross(a - c, a - b).normalized(); }
    void Set(const Vector3& a2, const Vector3& b2, const Vector3& c2) { a = a2, b = b2, c = c2; }
    /// Turns it to face the other way.
    QZTriangle3D& FlipVertexOrder();
    std::array<QZLine3D, 3> Lines() const { return {{{a, b}, {b, c}, {c, a}}}; }

    /// Of the outline.
    Vector3 GetClosestPointTo(const Vector3& p) const;
    Vector3 ClosestPointOnSurface(const Vector3& p) const;
    /// A point off the plane is judged by where it falls on it.
    bool ContainsPoint(const Vector3& p) const;
    bool IntersectsLine(const QZLine3D& line, bool includeEndPoints) const;
    bool IntersectsTriangle(const QZTriangle3D& triangle, bool includeEndPoints) const;
    /// Whether `p` is inside or on the circle through the corners, all seen along z.
    bool CircumCircle(const Vector3& p);
    bool SharesVertexWith(const QZTriangle3D& triangle) const;

    Vector3 FromBarycentric(const Vector3& p) const { return a * p.x + b * p.y + c * p.z; }
    Vector3 ToBarycentric(const Vector3& p) const;

    /// Writes c, b, a: taken as a face, they look along the normal.
    std::vector<Vector3>& GetVertexArray(std::vector<Vector3>& array, int offset) const;
    std::vector<Vector3> GetVertexArray() const { return {c, b, a}; }
    std::vector<Vector3>& GetNormalArray(std::vector<Vector3>& array, int offset) const;
    std::vector<Vector3> GetNormalArray() const { return {normal, normal, normal}; }

    std::string toString() const;
    /// With brackets around each corner.
    std::string toStringBetter() const;
    void DrawGizmos() const;
};

}  // namespace Tessera
