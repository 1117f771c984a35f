#pragma once
#include "toolkit/geometry/shapes/QZLine3D.h"

namespace Tessera {

/// An endless plane: the points p for which dot(normal, p) + distance is 0.
class QZPlane {
    using Vector3 = engine::Vector3;

public:
    QZPlane() = default;
    QZPlane(const Vector3& normal, float distance) : normal_(normal.normalized()), distance_(distance) {}
    QZPlane(const Vector3& position, const Vector3& normal) { SetNormalAndPosition(position, normal); }
    QZPlane(const Vector3& a, const Vector3& b, const Vector3& c) : QZPlane(a, cross(b - a, c - a)) {}

    const Vector3& Normal() const { return normal_; }
    void setNormal(const Vector3& normal) { normal_ = normal; }
    float Distance() const { return distance_; }
    /// Its point that is nearest to the origin.
    Vector3 Position() const { return normal_ * -distance_; }
    void SetNormalAndPosition(const Vector3& position, const Vector3& normal) {
        normal_ = normal.normalized();
        distance_ = -dot(normal_, position);
    }

    /// Below 0 behind it.
    float GetDistanceToPoint(const Vector3& point) const { return dot(normal_, point) + distance_; }
    bool GetSide(const Vector3& p) const { return GetDistanceToPoint(p) > 0; }
    bool SameSide(const Vector3& a, const Vector3& b) const { return GetSide(a) == GetSide(b); }
    bool SameSide(const QZLine3D& line) const { return SameSide(line.a, line.b); }
    /// Whether the ray meets it ahead, and how far along.
    bool Raycast(const engine::Ray& ray, float& enter) const {
        const float approach = dot(ray.direction, normal_);
        enter = engine::approximately(approach, 0) ? 0 : -GetDistanceToPoint(ray.origin) / approach;
        return enter > 0;
    }

private:
    Vector3 normal_;
    float distance_ = 0;
};

}  // namespace Tessera
