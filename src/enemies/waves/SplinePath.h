#pragma once
#include "engine/core/Component.h"

namespace game {

/// A path on the play plane through the places of its children.
class SplinePath : public Component {
public:
    float smoothNess = 0;
    int samples = 100;

    /// The factors stretch the path to the play area of this screen.
    void generateSpline(float widthFactor, float heightFactor);
    /// 0 is the start, 1 the end.
    void placeOnCurve(SceneObject& object, float fraction) const { object.setPosition(pointOnCurveAtLerp(fraction)); }
    Vector3 startOfCurve() const { return pointOnCurveAtDistance(0); }
    Vector3 pointOnCurveAtDistance(float distance) const;
    Vector3 pointOnCurveAtLerp(float fraction) const { return pointOnCurveAtDistance(fraction * curveLength_); }
    float curveLength() const { return curveLength_; }
    std::string keypointString() const;

private:
    std::vector<Vector3> originalPoints;     // as authored
    Curve resultantXCurve, resultantZCurve;  // over the distance travelled
    float curveLength_ = 0;
};

}  // namespace game
