#pragma once
#include <span>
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
    int subMeshCount() const { return int(triangles_.size()); }
    /// Three corner numbers for each triangle. Each sub-mesh is drawn with the renderer's material of its number.
    const std::vector<int>& triangles(int subMesh = 0) const { return triangles_[std::size_t(subMesh)]; }

    void setPositions(std::vector<Vector3> positions);
    void setNormals(std::vector<Vector3> normals);
    void setColors(std::vector<Color> colors);
    void setUv(std::vector<Vector2> uv);
    void setSubMeshCount(int count);
    void setTriangles(std::vector<int> triangles, int subMesh = 0);
    void clear();

    /// Each corner gets the average direction of its triangles; with corners of its own, a triangle looks flat.
    void recalculateNormals();
    /// Around all positions; kept up to date by itself.
    const Bounds& bounds() const;

    /// One unit wide and high, in the x-y plane, seen from -z, with its middle at the origin.
    static Mesh& quad();

private:
    friend class ModelBatch;

    std::vector<Vector3> positions_, normals_;
    std::vector<Color> colors_;
    std::vector<Vector2> uv_;
    std::vector<std::vector<int>> triangles_{1};
    mutable Bounds bounds_;
    mutable bool boundsAreOld_ = false, changed_ = true;
};

}  // namespace engine
