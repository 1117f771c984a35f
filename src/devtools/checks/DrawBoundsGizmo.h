#pragma once
#include <vector>

#include "engine/draw/models/Renderer.h"
#include "engine/physics/BoxCollider.h"

namespace Tessera {

/// Keeps a box around the world's origin, its object with all below it, and the renderers that it is given.
class DrawBoundsGizmo : public Component {
public:
    Bounds bound;
    Ref<BoxCollider> target;  // gets the box, in the world's units
    std::vector<Ref<SceneObject>> trans;
    std::vector<Ref<Renderer>> renderers;
    bool dirty = true;  // `trans` is to be collected anew

    void update() override;

    void Encapsulate(Renderer& renderer);
    /// Forgets the renderers that have gone.
    void Check();
};

}  // namespace Tessera
