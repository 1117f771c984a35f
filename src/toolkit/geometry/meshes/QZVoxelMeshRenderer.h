#pragma once
#include "toolkit/geometry/meshes/OwnMesh.h"

namespace engine {
class MeshRenderer;
}

namespace Tessera {

class QZVoxelDataHolder;

/// Shows a voxel model as one mesh.
class QZVoxelMeshRenderer : public Component {
public:
    Ref<QZVoxelDataHolder> voxel;
    Ref<MeshRenderer> meshFilter;  // none is the one on its own object

    OwnMesh mesh;

    void start() override;
};

}  // namespace Tessera
