/*
 * Turns the positions of child objects into a smooth path on the play plane that can be read by
 * distance. generateSpline() lays curves for x and z through the points, samples them and stores
 * the samples against the length covered so far. pointOnCurveAtDistance() reads that stored pair,
 * so generateSpline() has to run first.
 */
#include "enemies/waves/SplinePath.h"

#include "engine/core/Text.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"

namespace game {

COMPONENT(SplinePath) {
    FIELD(smoothNess);
    FIELD(samples);
}

/// Through the points, which are as far apart in time. At -1 the curve leaves each point as it came, at 1 it comes as
/// it leaves, at 0 it does half of both.
static Curve smoothCurve(std::vector<Curve::Key> keys, float smoothness) {
    const auto slopeAfter = [&](std::size_t i) {
        return (keys[i + 1].value - keys[i].value) / (keys[i + 1].time - keys[i].time);
    };
    for (std::size_t i = 0; keys.size() > 1 && i < keys.size(); ++i) {
        // An end point has one neighbouring slope, which then serves for both sides. In between,
        // slopes of 2 and 6 give 2 at smoothness -1, 4 at 0 and 6 at 1.
        const float before = slopeAfter(i == 0 ? 0 : i - 1), after = slopeAfter(std::min(i, keys.size() - 2));
        keys[i].in = keys[i].out = before + (after - before) * (1 + smoothness) / 2;
    }
    return Curve(std::move(keys));
}

void SplinePath::generateSpline(float widthFactor, float heightFactor) {
    // Recorded once, so each later call scales the same points; moving a child afterwards does not
    // change the path.
    if (originalPoints.empty())
        for (const SceneObject* child : object().children()) originalPoints.push_back(child->position());
    if (originalPoints.size() != object().children().size()) ZDebug::LogError("Bad transform count in this spline");
    if (originalPoints.empty()) return;

    // At least 1, or a single point would divide zero by zero. Four points lie at 0, 1/3, 2/3 and
    // 1.
    const float last = std::max(float(originalPoints.size()) - 1, 1.0f);
    std::vector<Curve::Key> xs, zs;
    for (std::size_t i = 0; i < originalPoints.size(); ++i) {
        xs.push_back({float(i) / last, originalPoints[i].x * widthFactor});
        zs.push_back({float(i) / last, originalPoints[i].z * heightFactor});
    }
    const Curve x = smoothCurve(std::move(xs), smoothNess), z = smoothCurve(std::move(zs), smoothNess);

    // The same curves again, over the distance travelled, so that one flies along at an even speed.
    std::vector<Curve::Key> farX, farZ;
    curveLength_ = 0;
    Vector2 before{x(0), z(0)};
    for (int i = 0; i < samples; ++i) {
        const float part = samples > 1 ? float(i) / float(samples - 1) : 0;
        const Vector2 point{x(part), z(part)};
        const float step = distance(before, point);
        // A sample that gets no further would put two keys at one distance. The first has a step
        // of 0 too, but is needed as the start.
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
        // Gives the children's present positions, without the stretching.
        text += (text.empty() ? "" : "\t") + toText(point.x) + "," + toText(point.y) + "," + toText(point.z);
    }
    return text;
}

}  // namespace game
