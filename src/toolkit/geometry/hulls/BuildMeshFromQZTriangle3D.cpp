#include "toolkit/geometry/hulls/BuildMeshFromQZTriangle3D.h"

#include <numeric>
#include <utility>

#include "foundation/extensions/MathfExtensions.h"
#include "toolkit/geometry/meshes/TangentSolver.h"

namespace Tessera {

COMPONENT(BuildMeshFromQZTriangle3D) {
    FIELD(flattenX);
    FIELD(flattenY);
    FIELD(flattenZ);
}

void BuildMeshFromQZTriangle3D::UpdateMesh(const std::vector<QZTriangle3D>& triangles) {
    std::vector<Vector3> vertices(3 * triangles.size());
    for (size_t k = 0; k < triangles.size(); ++k) triangles[k].GetVertexArray(vertices, int(3 * k));
    for (Vector3& v : vertices) v = {flattenX ? 0 : v.x, flattenY ? 0 : v.y, flattenZ ? 0 : v.z};

    const Vector3 least = Vector3Extensions::GetMin(vertices), most = Vector3Extensions::GetMax(vertices);
    const auto share = [&](const Vector3& point, int axis) {
        return least[axis] == most[axis] ? 0 : game::MathfExtensions::Map(point[axis], least[axis], most[axis], 0, 1);
    };
    std::vector<Vector2> uv;
    for (const QZTriangle3D& each : triangles)
        uv.insert(uv.end(), 3, {share(each.centroid, 0), share(each.centroid, 1)});
    std::vector<int> indices(vertices.size());
    std::iota(indices.begin(), indices.end(), 0);

    mesh->clear();
    mesh->setPositions(std::move(vertices));
    mesh->setUv(std::move(uv));
    mesh->setTriangles(std::move(indices));
    mesh->recalculateNormals();
    TangentSolver::Solve(*mesh);
    mesh.showOn(object());
}

}  // namespace Tessera
