#pragma once
#include <vector>

#include "engine/core/Component.h"
#include "engine/draw/Gl.h"

namespace engine {

/// Triangles: read from a model, or made and changed while the game runs. A triangle is seen from the side from which
/// its corners go round clockwise.
class Mesh : public Asset {
public:
    const std::vector<Vector3>& positions() const { return positions_; }
    const std::vector<Vector3>& normals() const { return normals_; }
    const std::vector<Color>& colors() const { return colors_; }
    const std::vector<Vector2>& uv() const { return uv_; }
    /// The way in which u grows; w says on which side v does. For those who work on meshes: drawing needs none.
    const std::vector<Vector4>& tangents() const { return tangents_; }
    int subMeshCount() const { return int(triangles_.size()); }
    /// Three corner numbers for each triangle. A sub-mesh is drawn with the renderer's material of the same number.
    const std::vector<int>& triangles(int subMesh = 0) const { return triangles_[std::size_t(subMesh)]; }

    void setPositions(std::vector<Vector3> positions);
    void setNormals(std::vector<Vector3> normals);
    void setColors(std::vector<Color> colors);  // none are white
    void setUv(std::vector<Vector2> uv);
    void setTangents(std::vector<Vector4> tangents) { tangents_ = std::move(tangents); }
    void setSubMeshCount(int count);
    void setTriangles(std::vector<int> triangles, int subMesh = 0);
    void clear();

    /// Each corner gets the average direction of its triangles; with corners of its own, a triangle looks flat.
    void recalculateNormals();
    /// Around all positions; kept up to date by itself.
    const Bounds& bounds() const;

    /// Reads a model; content/README.md tells how one is written.
    void load(const std::string& path) override;
    void standIn() override;

    /// Makes it the one that is drawn next.
    void bind() const;
    void drawSubMesh(int subMesh, int copies) const;

private:
    void send() const;

    std::vector<Vector3> positions_, normals_;
    std::vector<Color> colors_;
    std::vector<Vector2> uv_;
    std::vector<Vector4> tangents_;
    std::vector<std::vector<int>> triangles_{1};
    mutable Bounds bounds_;
    mutable bool boundsAreOld_ = false, changed_ = false;
    mutable GlBuffer cornerBuffer_, triangleBuffer_;
};

}  // namespace engine
