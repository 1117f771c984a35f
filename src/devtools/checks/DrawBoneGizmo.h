#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace Tessera {

/// A guide shape: its object and all below it as a skeleton.
class DrawBoneGizmo : public Component {
public:
    std::vector<Ref<SceneObject>> targets;
    bool dirty = true;  // the bones are to be collected anew
    float lineScale = 0.04f;
    bool drawAxis = false;  // in colours

    void update() override;
    void drawGizmos();
};

}  // namespace Tessera
