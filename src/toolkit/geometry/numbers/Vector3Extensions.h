#pragma once
#include <vector>

#include "engine/core/Ref.h"
#include "toolkit/geometry/numbers/VectorExtensions.h"

namespace engine {
class SceneObject;
}

namespace Tessera {

/// Angles, lines and turns in space.
class Vector3Extensions : public VectorExtensions<engine::Vector3> {
    using Vector3 = engine::Vector3;
    using Vector4 = engine::Vector4;

public:
    static bool IsNAN(const Vector3& v) { return std::isnan(v.x) || std::isnan(v.y) || std::isnan(v.z); }
    static bool IsVector3ofVector4Zero(const Vector4& v) { return v.x == 0 && v.y == 0 && v.z == 0; }
    /// Where objects stand, for all that takes a list of points.
    static std::vector<Vector3> PositionsOf(std::span<const engine::Ref<engine::SceneObject>> transforms);
    static Vector3 ClampToBounds(const Vector3& v, const engine::Bounds& box) {
        return GetMax(box.min(), GetMin(box.max(), v));
    }

    // --- Angles in degrees, -180 to 180; the sign is that of the turn about the named axis.
    static float AngleBetterX(const Vector3& a, const Vector3& b) { return signedAngle(a, b, 0); }
    static float AngleBetterY(const Vector3& a, const Vector3& b) { return signedAngle(a, b, 1); }
    static float AngleBetterZ(const Vector3& a, const Vector3& b) { return signedAngle(a, b, 2); }

    // --- Headings and turns in radians.
    static float Heading2DXY(const Vector3& v) { return -std::atan2(-v.y, v.x); }
    static float Heading2DXZ(const Vector3& v) { return -std::atan2(-v.z, v.x); }
    static float Heading2DYZ(const Vector3& v) { return -std::atan2(-v.z, v.y); }
    static Vector3 RotateX(const Vector3& v, float angle);
    static Vector3 RotateY(const Vector3& v, float angle);
    static Vector3 RotateZ(const Vector3& v, float angle);
    static Vector3 RotateAround(const Vector3& v, const Vector3& pivot, const Vector3& eulerAngles) {
        return pivot + engine::Quaternion::euler(eulerAngles) * (v - pivot);
    }
    /// Turned so that its angle from straight up is a multiple of `snapAngle` degrees.
    static Vector3 SnapTo(const Vector3& v, float snapAngle);

    // --- Segments from `a` to `b`, and a point `c`.
    static Vector3 ClosestPointOnLineSegment(const Vector3& a, const Vector3& b, const Vector3& c);
    static float SqDistLineSegment(const Vector3& a, const Vector3& b, const Vector3& c);
    static float DistLineSegment(const Vector3& a, const Vector3& b, const Vector3& c) {
        return std::sqrt(SqDistLineSegment(a, b, c));
    }
    /// Looks at x and y only.
    static bool IsPointBetweenTwoPoints(const Vector3& p, const Vector3& end1, const Vector3& end2,
                                        float floatErrorFactor);
    /// Where the first line, between its point and the end of its vector, meets the endless second one. Without
    /// `includeEndPoints` the two line points themselves do not count.
    static bool LineLineIntersection(Vector3& intersection, const Vector3& linePoint1, const Vector3& lineVec1,
                                     const Vector3& linePoint2, const Vector3& lineVec2, float planarErrorFactor,
                                     bool includeEndPoints);

    /// Of length 1, however short it was; zero stays zero.
    static Vector3 NormalifyForTrilateration(const Vector3& v) {
        const float size = v.length();
        return size != 0 ? v * (1 / size) : Vector3::zero;
    }
    /// The two points at the given distances from three others. Returns 0, and zero vectors, when there are none.
    static int Trilateration(const Vector3& P1, const Vector3& P2, const Vector3& P3, float r1, float r2, float r3,
                             Vector3& S1, Vector3& S2);

private:
    static float signedAngle(const Vector3& a, const Vector3& b, int axis) {
        return cross(a, b)[axis] < 0 ? -angleBetween(a, b) : angleBetween(a, b);
    }
};

}  // namespace Tessera
