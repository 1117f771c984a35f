#pragma once
#include "engine/draw/models/Mesh.h"

namespace engine {
class MeshRenderer;
}

namespace Tessera {

/// The mesh that one component builds: made at the first use, gone with the component. Models from files are shared by
/// all who show them, so nobody builds in those.
class OwnMesh {
public:
    OwnMesh() = default;
    OwnMesh(const OwnMesh&) = delete;
    OwnMesh& operator=(const OwnMesh&) = delete;
    ~OwnMesh();

    Mesh& operator*();
    Mesh* operator->() { return &**this; }
    /// Gives it to the object's renderer, which is added if there is none.
    MeshRenderer& showOn(SceneObject& object);

private:
    Ref<Mesh> mesh_;
};

}  // namespace Tessera
