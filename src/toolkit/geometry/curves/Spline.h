#pragma once
#include <span>
#include <vector>

#include "engine/core/Maths.h"
#include "toolkit/geometry/numbers/Easing.h"
#include "toolkit/geometry/numbers/Vector3Extensions.h"

namespace Tessera {

/// How a place on a line is eased.
struct SplineEasing {
    EasingType ease = EasingType::Linear;
    bool easeIn = true, easeOut = true;
};

/// A line through points, whatever their number: straight, a curve pulled aside by the inner ones, or, from five on, a
/// smooth line through all of them.
class Spline {
    using Vector3 = engine::Vector3;
    using Quaternion = engine::Quaternion;

public:
    using Points = std::span<const Vector3>;

    /// Points of its own, also those where objects stand.
    struct Path {
        std::vector<Vector3> path;

        Path(std::vector<Vector3> points) : path(std::move(points)) {}
        Path(const std::vector<engine::Ref<engine::SceneObject>>& transforms)
            : path(Vector3Extensions::PositionsOf(transforms)) {}
        int Length() const { return int(path.size()); }
        const Vector3& operator[](int index) const { return path.at(size_t(index)); }
        operator Points() const { return path; }
    };

    static float Ease(float t, const SplineEasing& easing = {});
    static Vector3 Interp(Points pts, float t, const SplineEasing& easing = {});
    static Vector3 InterpConstantSpeed(Points pts, float t, const SplineEasing& easing = {});
    static Vector3 Velocity(Points pts, float t);
    static Quaternion RotationBetween(Points pts, float t1, float t2, const SplineEasing& easing = {});
    /// The first and the last point twice, so that a smooth line reaches them.
    static std::vector<Vector3> Wrap(Points points);

    /// Follows the line at no more than `maxSpeed`, however long the frame was; `pathPosition` goes from 0 to 1.
    static Vector3 MoveOnPath(Points pts, Vector3 currentPosition, float& pathPosition, float maxSpeed = 1,
                              float smoothnessFactor = 100, const SplineEasing& easing = {});
    /// And looks where it goes.
    static Vector3 MoveOnPath(Points pts, const Vector3& currentPosition, float& pathPosition, Quaternion& rotation,
                              float maxSpeed = 1, float smoothnessFactor = 100, const SplineEasing& easing = {});

    static void GizmoDraw(Points pts, float t, const SplineEasing& easing = {});
};

}  // namespace Tessera
