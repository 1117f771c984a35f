#pragma once
#include "engine/core/Component.h"

namespace Tessera {

class Curve3D;

/// One sample of a `TrailHistory`.
struct TrailStruct {
    Vector3 position, direction;
    Quaternion rotation;
    Vector3 curvePosition, adjustedCurvePosition, adjustedCurveDirection;
    Vector3 averagePosition, averageDirection;
    Quaternion averageRotation;
    float worldDistanceLength = 0;  // to the next
    float runningLength = 0, totalLength = 0;
    double parameticLength = 0;
    bool hasAveragePosition = false, hasAverageDirection = false, hasAverageRotation = false;
    const TrailStruct* pointToTrailStruct = nullptr;  // the next

    TrailStruct() = default;
    TrailStruct(const Vector3& p, const Vector3& d, const Quaternion& r) : position(p), direction(d), rotation(r) {}
    void Init(const Vector3& p, const Vector3& d, const Quaternion& r) { *this = {p, d, r}; }
    void Clear() { *this = {}; }

    const Quaternion& Rotation() const { return rotation; }
    double ParametricLength() const { return parameticLength; }
    void SetChain(const TrailStruct& next);
    void SetParametricLength(float running, float total);
    // --- These two do nothing without a next one.
    /// Pushes it across its direction by x and y of the curve at its running length.
    void AdjustPositionForCurve(Curve3D& curve);
    void RecalculateRotation();

    void SetAveragePosition(const Vector3& value) { averagePosition = value, hasAveragePosition = true; }
    void SetAverageDirection(const Vector3& value) { averageDirection = value, hasAverageDirection = true; }
    void SetAverageRotation(const Quaternion& value) { averageRotation = value, hasAverageRotation = true; }
};

}  // namespace Tessera
