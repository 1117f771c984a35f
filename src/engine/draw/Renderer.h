#pragma once
#include <vector>

#include "engine/core/Component.h"
#include "engine/draw/Material.h"

namespace engine {

class Camera;
class Drawing;
class Painter;

/// Base of all that cameras see: models, particles, lines, text in the world.
class Renderer : public Component {
public:
    std::vector<Ref<Material>> materials;  // shared with all who use them; one for each sub-mesh

    /// The first one, or none.
    Material* material() const { return materials.empty() ? nullptr : materials[0].get(); }
    void setMaterial(Material* material);
    /// A copy of the first one that only this renderer uses, made at the first call.
    Material& ownMaterial();

    /// The box around it in the world, right after every change.
    virtual Bounds bounds() const = 0;
    /// Paints what is no model. Called for each camera that sees it, those farther away first.
    virtual void paint(Painter&, const Camera&) {}

    void enabled() override;
    void disabled() override;

protected:
    ~Renderer() override;

private:
    friend class Drawing;
    Material* own_ = nullptr;
    int place_ = -1;  // in the list of the drawing
};

}  // namespace engine
