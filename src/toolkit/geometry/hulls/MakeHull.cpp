#include "toolkit/geometry/hulls/MakeHull.h"

#include "engine/core/Random.h"
#include "foundation/debug/GizmoExtensions.h"
#include "foundation/debug/Gizmos.h"
#include "toolkit/geometry/hulls/ConvexHull.h"

namespace Tessera {

COMPONENT(MakeHull) {
    FIELD(randomPoints);
    MESSAGE(drawGizmos);
}

void MakeHull::start() {
    for (int i = 0; i < 50; ++i) randomPoints.push_back({Random::range(-5.0f, 5.0f), Random::range(-5.0f, 5.0f)});
    hull = ConvexHull::ComputeHull(randomPoints);
}

void MakeHull::drawGizmos() {
    if (hull.size() < 2) return;
    const auto inSpace = [](Vector2 p) { return Vector3{p.x, p.y, 0}; };
    for (const Vector2 point : randomPoints) game::GizmoExtensions::DrawCross(inSpace(point), 0.1f);
    for (size_t i = 0; i + 1 < hull.size(); ++i) game::Gizmos::DrawLine(inSpace(hull[i]), inSpace(hull[i + 1]));
    game::Gizmos::DrawLine(inSpace(hull[0]), inSpace(hull[hull.size() - 2]));
}

}  // namespace Tessera
