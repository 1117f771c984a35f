#include "toolkit/geometry/hulls/MakeDelauney.h"

#include <algorithm>
#include <cmath>
#include <string>

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/draw/Camera.h"
#include "foundation/extensions/TransformExtensions.h"
#include "toolkit/geometry/hulls/BuildMeshFromQZTriangle3D.h"
#include "toolkit/geometry/hulls/Triangulate.h"
#include "toolkit/geometry/numbers/ImprovedNoise.h"
#include "toolkit/geometry/numbers/QZRandom.h"
#include "toolkit/geometry/shapes/QZBounds.h"

namespace Tessera {

COMPONENT(MakeDelauneyFromRandom) { MESSAGE(drawGizmos); }
COMPONENT(MakeDelauneyFromTransforms) { MESSAGE(drawGizmos); }
COMPONENT(MakeDelauneyPlaneFromRandom) {
    FIELD(noiseScale);
    FIELD(scale);
    FIELD(pointCount);
    ANSWER(UpdateMesh, self.UpdateMesh(parseField<Bounds>(argument.toText())));  // the middle and half the size
}

void MakeDelauney::buildSurface(const Vector3& view) {
    triangles = Triangulate::triangulate(positions);
    for (QZTriangle3D& triangle : triangles) {
        // Its own normal is zero when it is tiny.
        const Vector3 facing = cross(triangle.a - triangle.c, triangle.a - triangle.b);
        if (dot(facing, view) > 0) triangle.FlipVertexOrder();
    }
    if (const auto builder = object().component<BuildMeshFromQZTriangle3D>())
        builder->UpdateMesh(triangles);
    else
        log::error(std::string(type().name) + " needs a BuildMeshFromQZTriangle3D beside it", &object());
}

void MakeDelauney::buildSurfaceForMainCamera() {
    const Ref<Camera> camera = Camera::main();
    buildSurface(camera ? camera->object().forward() : Vector3::forward);
}

void MakeDelauney::drawTriangles() const {
    for (const QZTriangle3D& triangle : triangles) triangle.DrawGizmos();
}

void MakeDelauneyFromRandom::start() {
    positions.resize(100);
    for (Vector3& position : positions) {
        position = Random::onUnitSphere() * 5;
        position.z = -std::fabs(position.z);
    }
    buildSurfaceForMainCamera();
}

void MakeDelauneyFromTransforms::start() {
    positions = Vector3Extensions::PositionsOf(game::TransformExtensions::GetChildTransforms(object()));
    buildSurfaceForMainCamera();
}

void MakeDelauneyPlaneFromRandom::UpdateMesh(const Bounds& box) {
    scale.x = box.size().x;
    scale.y = box.size().z;
    positions.resize(size_t(std::max(pointCount, 0)));
    for (Vector3& position : positions) {
        const Vector2 p = QZRandom::InUnitCircle();
        const float height = 0.5f + 0.5f * ImprovedNoise::Noise(noiseScale * (p.x + 1), noiseScale * (p.y + 1), 0);
        position = scaled({p.x, p.y, height}, scale);
    }
    buildSurface(Vector3::forward);
}

}  // namespace Tessera
