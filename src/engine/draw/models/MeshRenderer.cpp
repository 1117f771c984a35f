/*
 * Places a mesh in the world: gives its box there and hands it to the view with its materials and
 * tint; without a mesh nothing is handed on.
 */
#include "engine/draw/models/MeshRenderer.h"

#include "engine/draw/CameraView.h"

namespace engine {

COMPONENT(MeshRenderer) {
    BASE(Renderer);
    FIELD(mesh);
    FIELD(color);
}

Bounds MeshRenderer::bounds() const {
    const SceneObject& at = object();
    if (!mesh) return {at.position(), {}};
    const Matrix4 toWorld = at.toWorld();
    const Bounds& own = mesh->bounds();
    Vector3 extents;
    // Absolute values keep the box around the turned mesh: half extents 1 and 1, turned by 45
    // degrees, give about 1.41.
    for (int axis = 0; axis < 3; ++axis)
        for (int along = 0; along < 3; ++along) extents[axis] += std::fabs(toWorld.m[axis][along]) * own.extents[along];
    return {toWorld.point(own.center), extents};
}

void MeshRenderer::show(CameraView& view) {
    if (mesh) view.add(*mesh, materials, object().toWorld(), color);
}

}  // namespace engine
