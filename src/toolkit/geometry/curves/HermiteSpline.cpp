#include "toolkit/geometry/curves/HermiteSpline.h"

#include "foundation/debug/Gizmos.h"
#include "toolkit/geometry/numbers/Interpolation.h"

namespace Tessera {

COMPONENT(HermiteSpline) {
    FIELD(steps);
    FIELD(width);
    FIELD(closed);
    FIELD(tension);
    FIELD(bias);
    MESSAGE(drawGizmos);
}

void HermiteSpline::UpdateSpline() {
    controlPoints.clear();
    for (SceneObject* child : object().children()) {
        child->name = "cp_" + std::to_string(controlPoints.size());
        controlPoints.push_back(child);
    }
}

bool HermiteSpline::ControlPointsValid() const {
    return controlPoints.size() >= 2 &&
           std::ranges::all_of(controlPoints, [](const auto& point) { return bool(point); });
}

void HermiteSpline::drawGizmos() {
    using game::Gizmos;
    if (!ControlPointsValid() || steps <= 0) return;
    const int count = int(controlPoints.size());
    const auto point = [&](int i) {
        return controlPoints[size_t(closed ? i % count : std::min(i, count - 1))]->position();
    };
    for (int j = 0; j < count; ++j) {
        const Vector3 a = point(j), b = point(j + 1), c = point(j + 2), d = point(j + 3);
        Vector3 last = b, lastSide;
        for (int k = 0; k <= steps; ++k) {
            const float mu = float(k) / float(steps), along = (mu + float(j)) / float(count);
            const Vector3 next = Interpolation::Hermite(a, b, c, d, mu, tension, bias);
            const Vector3 way = Interpolation::HermiteTangent(a, b, c, d, mu, tension, bias).normalized();
            const Vector3 side = cross(way, Vector3::up).normalized() * (width / 2);
            Gizmos::current().color = {along, along, 1};
            Gizmos::DrawLine(last, next);
            Gizmos::current().color = Color::white;
            Gizmos::DrawLine(next - side, next + side);
            if (k > 0) {
                Gizmos::DrawLine(last - lastSide, next - side);
                Gizmos::DrawLine(last + lastSide, next + side);
            }
            last = next;
            lastSide = side;
        }
    }
}

}  // namespace Tessera
