#pragma once
#include "engine/core/Component.h"

namespace Tessera {

/// Makes one mesh of all that is below `root`, shows it on its own object and hides the root.
class QZCombinedMesh : public Component {
public:
    Ref<SceneObject> root;
    bool isBaked = false;        // was done before the game started
    bool mergeSubMeshes = true;  // else each part keeps a sub-mesh of its own, and with it a material
    bool useMatrices = true;     // the parts stay where they stand in the world

    void start() override {
        if (!isBaked) CombineMeshes();
    }
    void CombineMeshes();
};

}  // namespace Tessera
