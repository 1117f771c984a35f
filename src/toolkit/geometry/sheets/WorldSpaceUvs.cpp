/*
 * Gives a mesh box-projected texture coordinates, choosing for each triangle two position axes by
 * the normal of its first corner.
 */
#include "toolkit/geometry/sheets/WorldSpaceUvs.h"

#include <utility>
#include <vector>

#include "engine/draw/models/Mesh.h"

namespace Tessera {

namespace {

Vector2 onSideOfBox(const Vector3& p, const Vector3& normal) {
    if (normal.y > 0.5f) return {p.x, p.z};
    if (normal.y < -0.5f) return {-p.x, p.z};
    if (normal.x > 0.5f) return {p.z, p.y};
    if (normal.x < -0.5f) return {-p.z, p.y};
    // Also takes slanted normals of which no part exceeds 0.5.
    return {normal.z > 0.5f ? -p.x : p.x, p.y};
}

}  // namespace

void WorldSpaceUvs::CreateBoxUvs(Mesh& mesh, float scale) {
    std::vector<Vector2> uv(mesh.positions().size());
    const std::vector<int>& corners = mesh.triangles();
    for (size_t i = 0; i < corners.size(); ++i) {
        // Rounds down to the triangle's start: i = 7 reads the normal of corner 6.
        const size_t corner = size_t(corners[i]), first = size_t(corners[i - i % 3]);
        uv[corner] = onSideOfBox(mesh.positions()[corner], mesh.normals().at(first)) * scale;
    }
    mesh.setUv(std::move(uv));
}

}  // namespace Tessera
