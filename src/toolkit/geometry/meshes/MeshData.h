#pragma once
#include <stdexcept>
#include <vector>

#include "engine/core/Component.h"
#include "toolkit/geometry/meshes/QZQuad.h"
#include "toolkit/geometry/meshes/VertexData.h"

namespace engine {
class Mesh;
class Texture;
}  // namespace engine

namespace Tessera {

/// A mesh as plain lists, to be worked on. An index that leads nowhere throws std::out_of_range.
class MeshData {
public:
    std::vector<VertexData> vertexes;  // the four lists below once more, after a merge
    std::vector<Vector3> vertices, normals;
    std::vector<Vector2> uv;
    std::vector<Color> colors;
    std::vector<int> triangles;

    MeshData() = default;
    explicit MeshData(const Mesh& mesh);
    /// Merges equal corners.
    explicit MeshData(const std::vector<QZQuad>& quads);

    /// Empties the lists, which keep their memory.
    void clear();
    /// Merges equal corners into the first of them, in the order of their use, and drops those that are not used.
    void OptimiseArrays();
    /// The number of the first equal record, or -1.
    static int GetNewIndex(const std::vector<VertexData>& check, const VertexData& target);
    /// A new one, which lives until it is discarded.
    Mesh& GetMesh(bool includeNormals, bool includeColors, bool includeUvs) const;
    /// Replaces all that a mesh has.
    void fill(Mesh& mesh, bool includeNormals = true, bool includeColors = true, bool includeUvs = true) const;

    /// Corners at one place get one normal.
    void SmoothNormals();
    /// A triangle goes when any of its corners faces that way.
    void RemoveFacesAlongNormal(const Vector3& direction);
    void FlipNormals();
    /// Only after a merge.
    void SetVertexColorsFromTexture(const Texture& texture);
    /// Cuts each edge into `level` + 1 pieces. The corners that there are keep their numbers.
    void Subdivide(int level);

private:
    VertexData vertex(size_t index) const;
    void setVertices(const std::vector<VertexData>& records);
};

}  // namespace Tessera
