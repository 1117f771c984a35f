/*
 * Makes a mesh when it is first dereferenced, which `showOn` also does, and discards it on
 * destruction. The destructor turns to `Assets` only if a world still exists and a mesh was made.
 */
#include "toolkit/geometry/meshes/OwnMesh.h"

#include "engine/data/Assets.h"
#include "engine/draw/models/MeshRenderer.h"

namespace Tessera {

OwnMesh::~OwnMesh() {
    if (World::exists() && mesh_) Assets::current().discard(*mesh_);
}

Mesh& OwnMesh::operator*() {
    if (!mesh_) mesh_ = Assets::current().make<Mesh>();
    return *mesh_;
}

MeshRenderer& OwnMesh::showOn(SceneObject& object) {
    Ref<MeshRenderer> renderer = object.component<MeshRenderer>();
    if (!renderer) renderer = object.add<MeshRenderer>();
    renderer->mesh = **this;
    return *renderer;
}

}  // namespace Tessera
