#pragma once
#include <vector>

#include "toolkit/geometry/meshes/OwnMesh.h"
#include "toolkit/geometry/shapes/QZTriangle3D.h"

namespace Tessera {

/// Shows loose triangles. Each takes one colour from the material's picture, by where its middle lies in x and y.
class BuildMeshFromQZTriangle3D : public Component {
public:
    bool flattenX = false, flattenY = false, flattenZ = false;

    OwnMesh mesh;

    void UpdateMesh(const std::vector<QZTriangle3D>& triangles);
};

}  // namespace Tessera
