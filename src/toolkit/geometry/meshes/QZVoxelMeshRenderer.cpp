/*
 * Turns the open faces of a voxel model into one mesh, once at start; later changes to the model
 * do not show.
 */
#include "toolkit/geometry/meshes/QZVoxelMeshRenderer.h"

#include "engine/draw/models/MeshRenderer.h"
#include "toolkit/geometry/meshes/MeshData.h"
#include "toolkit/geometry/meshes/QZVoxelDataHolder.h"

namespace Tessera {

COMPONENT(QZVoxelMeshRenderer) {
    FIELD(voxel);
    FIELD(meshFilter);
}

void QZVoxelMeshRenderer::start() {
    MeshData(voxel->content.GetOuterQuads()).fill(*mesh, true, true, false);
    meshFilter = mesh.showOn(meshFilter ? meshFilter->object() : object());
}

}  // namespace Tessera
