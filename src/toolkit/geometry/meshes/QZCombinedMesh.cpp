/*
 * Gathers the meshes of all renderers below a root into one new mesh and shows it on the renderer
 * of its own object. `CombineMeshes` feeds each part to a `MeshMerger`, which moves corners, turns
 * normals and shifts indices, and then empties the merger into the mesh. The root is hidden only
 * after its parts have been read.
 */
#include "toolkit/geometry/meshes/QZCombinedMesh.h"

#include "engine/core/Log.h"
#include "engine/data/Assets.h"
#include "engine/draw/models/MeshRenderer.h"

namespace Tessera {

COMPONENT(QZCombinedMesh) {
    FIELD(root);
    FIELD(isBaked);
    FIELD(mergeSubMeshes);
    FIELD(useMatrices);
    MESSAGE(CombineMeshes);
}

namespace {

// Collects parts in lists that run parallel by corner. `fill` moves these lists out, so it is the
// last call on a merger.
class MeshMerger {
public:
    explicit MeshMerger(bool oneSubMesh) : oneSubMesh_(oneSubMesh) {}

    void add(const Mesh& mesh, const Matrix4& place) {
        const int first = int(positions_.size());
        const Matrix4 back = place.inverse();
        for (const Vector3& position : mesh.positions()) positions_.push_back(place.point(position));
        for (const Vector3& n : mesh.normals()) {
            // Multiplies by the transpose of the inverse. Under a stretch of 2 along x, the normal
            // (1, 1, 0) becomes (0.5, 1, 0) before it is normalised.
            const auto turned = [&](int axis) {  // stays upright on a surface that is stretched
                return back.m[0][axis] * n.x + back.m[1][axis] * n.y + back.m[2][axis] * n.z;
            };
            normals_.push_back(Vector3{turned(0), turned(1), turned(2)}.normalized());
        }
        colors_.insert(colors_.end(), mesh.colors().begin(), mesh.colors().end());
        uv_.insert(uv_.end(), mesh.uv().begin(), mesh.uv().end());
        hasColors_ |= !mesh.colors().empty();
        hasUv_ |= !mesh.uv().empty();
        // Parts that lack normals, colours or uv are padded, or the entries of the next part would
        // land on the wrong corners.
        normals_.resize(positions_.size());
        colors_.resize(positions_.size());
        uv_.resize(positions_.size());

        // Negative when the matrix mirrors, as a scale of (-1, 1, 1) does. Mirroring reverses the
        // way round of each triangle, and swapping two of its corners turns it back.
        const bool mirrored = dot(cross(place.direction(Vector3::right), place.direction(Vector3::up)),
                                  place.direction(Vector3::forward)) < 0;
        for (int part = 0; part < mesh.subMeshCount(); ++part) {
            if (triangles_.empty() || !oneSubMesh_) triangles_.emplace_back();
            std::vector<int>& triangles = triangles_.back();
            for (const int corner : mesh.triangles(part)) triangles.push_back(first + corner);
            // In a shared sub-mesh the list already holds earlier parts, so only the indices just
            // added may be swapped.
            const size_t start = triangles.size() - mesh.triangles(part).size();
            for (size_t i = start; mirrored && i + 2 < triangles.size(); i += 3)
                std::swap(triangles[i], triangles[i + 1]);
        }
    }

    void fill(Mesh& mesh) {
        mesh.setPositions(std::move(positions_));
        mesh.setNormals(std::move(normals_));
        if (hasColors_) mesh.setColors(std::move(colors_));
        if (hasUv_) mesh.setUv(std::move(uv_));
        mesh.setSubMeshCount(int(triangles_.size()));
        for (size_t part = 0; part < triangles_.size(); ++part)
            mesh.setTriangles(std::move(triangles_[part]), int(part));
    }

private:
    const bool oneSubMesh_;
    bool hasColors_ = false, hasUv_ = false;
    std::vector<Vector3> positions_, normals_;
    std::vector<Color> colors_;
    std::vector<Vector2> uv_;
    std::vector<std::vector<int>> triangles_;
};

}  // namespace

void QZCombinedMesh::CombineMeshes() {
    const auto renderer = object().component<MeshRenderer>();
    if (!renderer || !root) {
        log::error("QZCombinedMesh needs a root and a MeshRenderer beside it", &object());
        return;
    }
    MeshMerger merger(mergeSubMeshes);
    for (MeshRenderer* part : root->componentsBelow<MeshRenderer>())
        if (part->mesh) merger.add(*part->mesh, useMatrices ? part->object().toWorld() : Matrix4());
    root->setActive(false);
    Mesh& mesh = Assets::current().make<Mesh>();
    merger.fill(mesh);
    renderer->mesh = mesh;
}

}  // namespace Tessera
