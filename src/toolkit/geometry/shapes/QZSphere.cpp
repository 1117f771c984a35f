/*
 * Intersects a sphere with rays and triangles and measures arcs on its surface. Ray positions
 * build on ray distances.
 */
#include "toolkit/geometry/shapes/QZSphere.h"

#include "toolkit/geometry/shapes/QZTriangle3D.h"

namespace Tessera {

using engine::Vector3;

std::optional<std::array<float, 2>> QZSphere::IntersectRayDistance(const engine::Ray& ray) const {
    const Vector3 q = ray.origin - center;
    // The distance along the ray to the point nearest the centre. From (0,0,-3) along z towards a
    // unit sphere at the origin, middle is 3 and reach 1, so the hits are at 2 and 4.
    const float middle = -dot(q, ray.direction.normalized());
    const float reach = radius * radius - (q.squaredLength() - middle * middle);
    if (!(reach >= 0)) return {};
    const float far = middle + std::sqrt(reach), near = middle - std::sqrt(reach);
    return far > 0 && near > 0 ? std::array{near, far} : std::array{far, near};
}

std::optional<std::array<Vector3, 2>> QZSphere::IntersectRayPositions(const engine::Ray& ray) const {
    const auto distances = IntersectRayDistance(ray);
    if (!distances) return {};
    // The distances are in units of length, so the direction must have length 1 here too.
    const engine::Ray even{ray.origin, ray.direction.normalized()};
    return std::array{even.at(distances->front()), even.at(distances->back())};
}

bool QZSphere::IntersectSphereTriangle(const QZTriangle3D& triangle, Vector3& result) const {
    result = triangle.ClosestPointOnSurface(center);
    return ContainsPoint(result);
}

double QZSphere::SurfaceDistanceBetween(engine::Vector2 p, engine::Vector2 q) const {
    const double px = p.x, py = p.y, qx = q.x, qy = q.y;
    const double cosine = std::sin(py) * std::sin(qy) + std::cos(py) * std::cos(qy) * std::cos(px - qx);
    // Rounding can push the cosine just past 1, where acos gives NaN.
    return std::acos(std::clamp(cosine, -1.0, 1.0)) * double(radius);
}

}  // namespace Tessera
