/*
 * Lets content files fill in the `content` of a voxel model.
 */
#include "toolkit/geometry/meshes/QZVoxelDataHolder.h"

namespace Tessera {

ASSET(QZVoxelDataHolder) { FIELD(content); }

}  // namespace Tessera
