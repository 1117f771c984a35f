#pragma once
#include <vector>

#include "engine/core/Component.h"
#include "toolkit/geometry/shapes/QZTriangle3D.h"

namespace Tessera {

/// Base of those that span a surface over points and hand it to the `BuildMeshFromQZTriangle3D` beside them.
class MakeDelauney : public Component {
public:
    std::vector<Vector3> positions;
    std::vector<QZTriangle3D> triangles;

protected:
    /// Joins the points to triangles that face a viewer who looks along `view`.
    void buildSurface(const Vector3& view);
    void buildSurfaceForMainCamera();
    void drawTriangles() const;
};

/// A dome of radius 5 that bulges towards -z.
class MakeDelauneyFromRandom : public MakeDelauney {
public:
    void start() override;
    void drawGizmos() { drawTriangles(); }
};

/// A surface through all objects below it.
class MakeDelauneyFromTransforms : public MakeDelauney {
public:
    void start() override;
    void drawGizmos() { drawTriangles(); }
};

/// A round, hilly piece of land in the x-y plane.
class MakeDelauneyPlaneFromRandom : public MakeDelauney {
public:
    float noiseScale = 1;
    Vector3 scale{1, 1, 1};  // z is the height of the hills; x and y come from the box
    int pointCount = 4000;

    /// It becomes twice as wide and deep as the box.
    void UpdateMesh(const Bounds& box);
};

}  // namespace Tessera
