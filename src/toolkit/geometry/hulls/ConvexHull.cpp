#include "toolkit/geometry/hulls/ConvexHull.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace Tessera {

using engine::kPi;
using engine::Vector2;

namespace {

bool isSamePlace(Vector2 a, Vector2 b) { return (a - b).squaredLength() < 1e-10f; }

}  // namespace

ConvexHull::Points ConvexHull::CH2(const Points& inputPoints, bool removeFirst) {
    if (inputPoints.empty()) return {};
    Points left = inputPoints;
    Vector2 start = CH2Init(left);
    // The walk begins downwards: on an upright line it would be back before it has seen the upper end.
    if (std::ranges::all_of(left, [&](Vector2 p) { return p.x == start.x; }))
        start = std::ranges::max(left, {}, &Vector2::y);
    if (removeFirst) std::erase_if(left, [&](Vector2 p) { return isSamePlace(p, start); });

    Points walk{start};
    double rot = 0;
    while (const std::optional<Vector2> next = CH2Step(walk.back(), left, rot)) {
        walk.push_back(*next);
        if (isSamePlace(*next, start)) break;
        std::erase_if(left, [&](Vector2 p) { return isSamePlace(p, *next); });
    }
    return walk;
}

Vector2 ConvexHull::CH2Init(const Points& points) { return std::ranges::min(points, {}, &Vector2::x); }

std::optional<Vector2> ConvexHull::CH2Step(Vector2 current, const Points& points, double& rot) {
    constexpr double kFullTurn = 2 * kPi;
    constexpr double kRounding = 0.01;  // what lies straight ahead may seem to lie a little to the right
    const double heading = rot;
    double leastTurn = std::numeric_limits<double>::infinity();
    std::optional<Vector2> next;
    for (const Vector2 p : points) {
        if (isSamePlace(p, current)) continue;
        const double angle = ComputeAngle({p.x - current.x, current.y - p.y});
        double turn = angle - heading + kFullTurn;
        while (turn >= kFullTurn - kRounding) turn -= kFullTurn;
        if (turn < leastTurn) leastTurn = turn, next = p, rot = angle;
    }
    return next;
}

double ConvexHull::ComputeAngle(Vector2 p) {
    if (p.x == 0) return p.y >= 0 ? 0 : kPi;
    if (p.y == 0) return p.x > 0 ? kPi / 2 : 3 * kPi / 2;
    if (p.x > 0) return p.y > 0 ? std::atan(p.x / p.y) : std::atan(double(p.x) / p.y) + kPi;
    return std::atan(p.x / p.y) + (p.y > 0 ? 2 * kPi : kPi);
}

}  // namespace Tessera
