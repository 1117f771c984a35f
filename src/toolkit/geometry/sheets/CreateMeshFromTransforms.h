#pragma once
#include <vector>

#include "toolkit/geometry/meshes/OwnMesh.h"
#include "toolkit/geometry/sheets/TransformQuad.h"

namespace engine {
class Material;
}

namespace Tessera {

/// A sheet whose corners are objects: it bends when they move.
class CreateMeshFromTransforms : public Component {
public:
    std::vector<TransformQuad> quads;
    Ref<Material> material;  // of the renderer that it adds if there is none
    bool makeMaterialInstance = false;
    Ref<InjectUvs> injectUvs;
    bool useInjectedUvs = false;
    bool collision = true;  // rays hit it
    bool flipWindingOrder = true;
    bool worldSpaceUvs = true;  // the picture is laid on by the axes, whatever the quads say
    float worldSpaceUvsScale = 1;
    bool createRenderer = true;
    bool rendererCastShadows = true, rendererReceiveShadows = true;  // without effect: light throws no shadows here
    int subdivisionLevel = 3;                                        // cuts along each edge of a quad
    bool rebuildEveryFrame = false;
    bool gizmoDrawFaces = true;

    bool dirty = true;
    OwnMesh mesh;

    void update() override;
    void drawGizmos();

private:
    struct Settings {
        bool collision, flipWindingOrder, worldSpaceUvs;
        float worldSpaceUvsScale;
        int subdivisionLevel;
        size_t quadCount;

        bool operator==(const Settings&) const = default;
    };

    void rebuildMesh();
    void handOverMesh();

    Settings builtWith_{};
};

}  // namespace Tessera
