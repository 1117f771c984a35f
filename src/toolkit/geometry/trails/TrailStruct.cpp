/*
 * Links a trail sample to the next and shifts it sideways by a curve. SetChain and
 * SetParametricLength come first, as AdjustPositionForCurve uses the direction and running length
 * they set.
 */
#include "toolkit/geometry/trails/TrailStruct.h"

#include "toolkit/geometry/curves/Curve3D.h"

namespace Tessera {

void TrailStruct::SetChain(const TrailStruct& next) {
    pointToTrailStruct = &next;
    // Points from the next sample to this one and replaces the direction given to Init.
    direction = position - next.position;
    worldDistanceLength = direction.length();
}

void TrailStruct::SetParametricLength(float running, float total) {
    runningLength = running, totalLength = total;
    parameticLength = total != 0 ? running / total : 0;
}

void TrailStruct::AdjustPositionForCurve(Curve3D& curve) {
    if (!pointToTrailStruct) return;
    curvePosition = curve.GetVector3AtTime(runningLength);
    curvePosition.z = 0;
    adjustedCurvePosition = position + Quaternion::look(direction) * curvePosition;
    RecalculateRotation();
}

void TrailStruct::RecalculateRotation() {
    // Reads the next sample's adjusted position as it stands, so that one has to be adjusted
    // beforehand.
    if (pointToTrailStruct)
        rotation = Quaternion::look(pointToTrailStruct->adjustedCurvePosition - adjustedCurvePosition);
}

}  // namespace Tessera
