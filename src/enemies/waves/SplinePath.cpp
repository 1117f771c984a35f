#include "enemies/waves/SplinePath.h"

#include "engine/core/Text.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"

namespace game {

COMPONENT(SplinePath) {
    FIELD(smoothNess);
    FIELD(samples);
}

void SplinePath::generateSpline(float widthFactor, float heightFactor) {
    if (originalPoints.empty())
        for (const SceneObject* child : object().children()) originalPoints.push_back(child->position());
    if (originalPoints.size() != object().children().size()) ZDebug::LogError("Bad transform count in this spline");
    if (originalPoints.empty()) return;

    const float last = std::max(float(originalPoints.size()) - 1, 1.0f);
    std::vector<Curve::Key> xs, zs;
    for (std::size_t i = 0; i < originalPoints.size(); ++i) {
        xs.push_back({float(i) / last, originalPoints[i].x * widthFactor});
        zs.push_back({float(i) / last, originalPoints[i].z * heightFactor});
    }
    const Curve x = Curve::through(xs), z = Curve::through(zs);

    // The same curves again, over the distance travelled, so that one flies along at an even speed.
    std::vector<Curve::Key> farX, farZ;
    curveLength_ = 0;
    Vector2 before{x(0), z(0)};
    for (int i = 0; i < samples; ++i) {
        const float part = samples > 1 ? float(i) / float(samples - 1) : 0;
        const Vector2 point{x(part), z(part)};
        const float step = distance(before, point);
        if (step > 0 || i == 0) {
            curveLength_ += step;
            farX.push_back({curveLength_, point.x});
            farZ.push_back({curveLength_, point.y});
        }
        before = point;
    }
    resultantXCurve = Curve::through(farX);
    resultantZCurve = Curve::through(farZ);
}

Vector3 SplinePath::pointOnCurveAtDistance(float distance) const {
    return {resultantXCurve(distance), GameController::playFieldHeight, resultantZCurve(distance)};
}

std::string SplinePath::keypointString() const {
    std::string text;
    for (const SceneObject* child : object().children()) {
        const Vector3 point = child->position();
        text += (text.empty() ? "" : "\t") + toText(point.x) + "," + toText(point.y) + "," + toText(point.z);
    }
    return text;
}

}  // namespace game
