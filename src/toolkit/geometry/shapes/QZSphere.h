#pragma once
#include <array>
#include <optional>

#include "engine/core/Maths.h"

namespace Tessera {

class QZTriangle3D;

struct QZSphere {
    using Vector3 = engine::Vector3;

    static constexpr float EARTH_RADIUS = 6371.0088f;  // kilometres

    Vector3 center;
    float radius = 1;

    QZSphere() = default;
    explicit QZSphere(float radius) : radius(radius) {}
    QZSphere(const Vector3& v, float r) : center(v), radius(r) {}

    bool ContainsPoint(const Vector3& p) const { return (center - p).squaredLength() <= radius * radius; }
    /// How far along the ray it enters and leaves the sphere, the nearer first. From inside, and with the sphere
    /// behind the ray, the larger comes first.
    std::optional<std::array<float, 2>> IntersectRayDistance(const engine::Ray& ray) const;
    std::optional<std::array<Vector3, 2>> IntersectRayPositions(const engine::Ray& ray) const;
    /// `result` is the point of the triangle that is closest to the centre.
    bool IntersectSphereTriangle(const QZTriangle3D& triangle, Vector3& result) const;
    /// Along the surface, between places given by longitude and latitude in radians.
    double SurfaceDistanceBetween(engine::Vector2 p, engine::Vector2 q) const;
    Vector3 TangentPlaneNormalAt(const Vector3& q) const { return (q - center).normalized(); }
};

}  // namespace Tessera
