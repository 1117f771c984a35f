#pragma once
#include <vector>

#include "toolkit/geometry/shapes/QZTriangle3D.h"

namespace Tessera {

/// Joins points to triangles, seen along z, so that no point lies inside the circle around any triangle.
class Triangulate {
    using Vector3 = engine::Vector3;

public:
    /// Whether `p` is inside or on the circle through the corners. `circle` becomes its x, y and radius.
    static bool circumCircle(const Vector3& p, const QZTriangle3D& triangle, Vector3& circle);
    /// Sorts the points by x. The triangles go round clockwise and cover the hull; points in a line give none, and of
    /// points that lie behind each other one is taken.
    static std::vector<QZTriangle3D> triangulate(std::vector<Vector3>& pxyz);
};

}  // namespace Tessera
