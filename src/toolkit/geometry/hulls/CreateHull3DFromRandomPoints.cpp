#include "toolkit/geometry/hulls/CreateHull3DFromRandomPoints.h"

#include <utility>

#include "engine/core/Random.h"
#include "foundation/debug/GizmoExtensions.h"
#include "toolkit/geometry/hulls/ConvexHull3D.h"

namespace Tessera {

COMPONENT(CreateHull3DFromRandomPoints) { MESSAGE(drawGizmos); }

void CreateHull3DFromRandomPoints::start() {
    for (Vector3& point : points) point = Random::insideUnitSphere() * 5;
    ConvexHull3D hull(points);
    mesh_->setPositions(std::move(hull.vertices));
    mesh_->setTriangles(std::move(hull.triangles));
    mesh_->recalculateNormals();
    mesh_.showOn(object());
}

void CreateHull3DFromRandomPoints::drawGizmos() { game::GizmoExtensions::DrawCross(points, 0.1f); }

}  // namespace Tessera
