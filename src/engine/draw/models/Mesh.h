#pragma once
#include <vector>

#include "engine/core/Component.h"
#include "engine/draw/Gl.h"

namespace engine {

/// Triangles: read from a model, or made and changed while the game runs. A triangle is seen from the side from which
/// its corners go round clockwise. What comes from a file is kept by the driver only, and read again if somebody asks.
class Mesh : public Asset {
public:
    const std::vector<Vector3>& positions() const { return fetch(), positions_; }
    const std::vector<Vector3>& normals() const { return fetch(), normals_; }
    const std::vector<Color>& colors() const { return fetch(), colors_; }
    const std::vector<Vector2>& uv() const { return fetch(), uv_; }
    /// The way in which u grows; w says on which side v does. For those who work on meshes: drawing needs none.
    const std::vector<Vector4>& tangents() const { return tangents_; }
    int subMeshCount() const { return int(triangles_.size()); }
    /// Three corner numbers for each triangle. A sub-mesh is drawn with the renderer's material of the same number.
    const std::vector<int>& triangles(int subMesh = 0) const { return fetch(), triangles_[std::size_t(subMesh)]; }
    /// Three for each triangle.
    std::size_t cornerCount(int subMesh = 0) const { return isAway_ ? awayCorners_ : triangles(subMesh).size(); }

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

    /// Makes this the mesh that is drawn next.
    void bind() const;
    void drawSubMesh(int subMesh, int copies) const;

private:
    void send() const;
    void fetch() const {
        if (isAway_) readAgain();
    }
    void readAgain() const;
    void putAway() const;
    /// To be called before a change: from now on the mesh is no longer what its file says.
    void own();

    std::string file_;  // empty for a mesh that was made
    mutable std::vector<Vector3> positions_, normals_;
    mutable std::vector<Color> colors_;
    mutable std::vector<Vector2> uv_;
    std::vector<Vector4> tangents_;
    mutable std::vector<std::vector<int>> triangles_{1};
    mutable bool isAway_ = false;
    mutable std::size_t awayCorners_ = 0;
    mutable Bounds bounds_;
    mutable bool boundsAreOld_ = false, changed_ = false;
    mutable GlBuffer cornerBuffer_, triangleBuffer_;
};

}  // namespace engine
