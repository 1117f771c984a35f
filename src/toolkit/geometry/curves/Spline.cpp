/*
 * Picks a formula by the number of points and evaluates it at a place from 0 to 1. The
 * interpolating calls ease that place first, while `Velocity` only clamps it. `MoveOnPath` walks
 * along `Interp` in small steps and keeps its progress in the caller's `pathPosition`, so the same
 * variable has to come back with the next call.
 */
#include "toolkit/geometry/curves/Spline.h"

#include "engine/core/Time.h"
#include "toolkit/geometry/curves/CatmulRomSpline.h"
#include "toolkit/geometry/curves/CubicBez.h"
#include "toolkit/geometry/curves/CurveGizmo.h"
#include "toolkit/geometry/curves/QuadBez.h"

namespace Tessera {

using engine::Quaternion;
using engine::Vector3;

namespace {

Vector3 pointOnSpline(Spline::Points p, float t, Vector3 (*smooth)(CatmulRomSpline::Points, float)) {
    switch (p.size()) {
        case 0:
            return {};
        case 1:
            return p[0];
        case 2:
            return lerp(p[0], p[1], t);
        case 3:
            // The formulas take both ends before the inner points, hence the order 0, 2, 1 here
            // and 0, 3, 1, 2 below.
            return QuadBez::Interp(p[0], p[2], p[1], t);
        case 4:
            return CubicBez::Interp(p[0], p[3], p[1], p[2], t);
    }
    // The doubled list is a temporary that lives until this statement ends, long enough for
    // `smooth` to read it.
    return smooth(Spline::Wrap(p), t);
}

}  // namespace

float Spline::Ease(float t, const SplineEasing& easing) {
    t = engine::clamp01(t);
    if (easing.easeIn && easing.easeOut) return Easing::EaseInOut(t, easing.ease);
    return easing.easeIn ? Easing::EaseIn(t, easing.ease) : easing.easeOut ? Easing::EaseOut(t, easing.ease) : t;
}

Vector3 Spline::Interp(Points pts, float t, const SplineEasing& easing) {
    return pointOnSpline(pts, Ease(t, easing), CatmulRomSpline::Interp);
}

Vector3 Spline::InterpConstantSpeed(Points pts, float t, const SplineEasing& easing) {
    return pointOnSpline(pts, Ease(t, easing), CatmulRomSpline::InterpConstantSpeed);
}

Vector3 Spline::Velocity(Points p, float t) {
    t = engine::clamp01(t);
    switch (p.size()) {
        case 0:
        case 1:
            return {};
        case 2:
            return p[1] - p[0];
        case 3:
            return QuadBez::Velocity(p[0], p[2], p[1], t);
        case 4:
            return CubicBez::Velocity(p[0], p[3], p[1], p[2], t);
    }
    return CatmulRomSpline::Velocity(Wrap(p), t);
}

Quaternion Spline::RotationBetween(Points pts, float t1, float t2, const SplineEasing& easing) {
    return Quaternion::look(Interp(pts, t2, easing) - Interp(pts, t1, easing));
}

// Five points A to E become A A B C D E E; an empty list stays empty, having no first point to
// repeat.
std::vector<Vector3> Spline::Wrap(Points points) {
    std::vector<Vector3> wrapped(points.begin(), points.end());
    if (!points.empty()) {
        wrapped.insert(wrapped.begin(), points.front());
        wrapped.push_back(points.back());
    }
    return wrapped;
}

Vector3 Spline::MoveOnPath(Points pts, Vector3 position, float& pathPosition, float maxSpeed, float smoothnessFactor,
                           const SplineEasing& easing) {
    float budget = maxSpeed * engine::Time::delta;
    pathPosition = engine::clamp01(pathPosition);
    Vector3 goal = Interp(pts, pathPosition, easing);
    // Spends the frame's distance goal by goal. Standing on one goal with 0.035 to go and the
    // others 0.01 apart, it passes three, and the last 0.005 leads towards a fourth, which
    // `pathPosition` already names.
    while (distance(position, goal) <= budget && pathPosition < 1) {
        budget -= distance(position, goal);
        position = goal;
        const float next = engine::clamp01(pathPosition + 1 / smoothnessFactor);
        // A step too small to change the float, or a negative `smoothnessFactor`, could otherwise
        // keep the loop turning on one goal without end.
        if (!(next > pathPosition)) break;
        pathPosition = next;
        goal = Interp(pts, pathPosition, easing);
    }
    return moveTowards(position, goal, budget);
}

Vector3 Spline::MoveOnPath(Points pts, const Vector3& currentPosition, float& pathPosition, Quaternion& rotation,
                           float maxSpeed, float smoothnessFactor, const SplineEasing& easing) {
    const Vector3 moved = MoveOnPath(pts, currentPosition, pathPosition, maxSpeed, smoothnessFactor, easing);
    rotation = Quaternion::look(moved - currentPosition);
    return moved;
}

void Spline::GizmoDraw(Points pts, float t, const SplineEasing& easing) {
    drawCurveGizmo([&](float at) { return Interp(pts, at, easing); }, t, Velocity(pts, t));
}

}  // namespace Tessera
