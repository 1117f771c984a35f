#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace engine {
class Camera;
}

namespace Tessera {

class CreateMeshFromTransforms;

/// Fills the rectangle between four objects with a level grid of new ones, named by their place as "03_12", and makes
/// a sheet of them.
class TesselateTransforms : public Component {
public:
    std::vector<Ref<SceneObject>> edges;  // the first corner, those along x and along z from it, the far one
    int xCount = 4, zCount = 4;           // cells
    Ref<CreateMeshFromTransforms> meshCreator;
    bool injectUVs = false;  // each point gets a UVTransform
    Ref<Camera> uvCamera;

    std::vector<Ref<SceneObject>> allPoints;  // z runs fastest

    void start() override;

private:
    Ref<SceneObject> point(int x, int z) const { return allPoints[size_t(x * (zCount + 1) + z)]; }
    void addPoint(int x, int z, const Vector3& position);
    void furnishPoint(int x, int z, float radius);
    void makeQuads();
};

}  // namespace Tessera
