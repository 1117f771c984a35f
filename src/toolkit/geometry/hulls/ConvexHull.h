#pragma once
#include <optional>
#include <vector>

#include "engine/core/Maths.h"

namespace Tessera {

/// Wraps a string around points in a plane, counter-clockwise from the leftmost one. No points give an empty list.
class ConvexHull {
    using Vector2 = engine::Vector2;

public:
    using Points = std::vector<Vector2>;

    /// Ends with the point that it began with.
    static Points ComputeHull(const Points& points) { return CH2(points, false); }
    /// Goes on inwards until it has been at every point.
    static Points ComputeSpiral(const Points& points) { return CH2(points, true); }

    static Points CH2(const Points& inputPoints, bool removeFirst);
    /// The leftmost of at least one point.
    static Vector2 CH2Init(const Points& points);
    /// The point that takes the least turn from the heading `rot`, which then leads to it.
    static std::optional<Vector2> CH2Step(Vector2 current, const Points& points, double& rot);
    /// Clockwise from straight up, 0 to 2 pi.
    static double ComputeAngle(Vector2 p);
};

}  // namespace Tessera
