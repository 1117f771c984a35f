#pragma once
#include "toolkit/geometry/meshes/QZVoxelData.h"

namespace Tessera {

/// A voxel model that content can name.
class QZVoxelDataHolder : public Asset {
public:
    QZVoxelData content;
};

}  // namespace Tessera
