#pragma once
#include "toolkit/geometry/meshes/OwnMesh.h"

namespace engine {
class Material;
}

namespace Tessera {

/// A disc that lies flat. The larger it is, the more corners it has.
class QZCircleRenderer : public Component {
public:
    float radius = 1;
    float resolutionPerRadius = 8;
    int minSegments = 32;
    bool castShadows = false, receiveShadows = false;  // without effect: light throws no shadows here
    Ref<Material> useMaterial;

    OwnMesh mesh;

    void created() override { Rebuild(); }
    void lateUpdate() override {
        if (isDirty) Rebuild();
    }
    void SetRadius(float newRadius);
    void Rebuild();
    void Init();

private:
    bool initialised = false, isDirty = false;
};

}  // namespace Tessera
