#pragma once
#include <vector>

#include "engine/core/Component.h"
#include "engine/draw/models/Material.h"

namespace engine {

class Camera;
class CameraView;
class Painter;

/// Base of all that cameras see: models, particles, lines, text in the world.
class Renderer : public Component {
public:
    std::vector<Ref<Material>> materials;  // shared with all who use them; one for each sub-mesh

    /// The first one, or none.
    Ref<Material> material() const { return materials.empty() ? nullptr : materials[0]; }
    void setMaterial(Material* material);
    /// A copy of the first one that only this renderer uses, made at the first call.
    Material& ownMaterial();

    /// The box around it in the world, right after every change.
    virtual Bounds bounds() const = 0;
    /// Hands over its models to a camera that draws, or asks to be painted.
    virtual void show(CameraView& view);
    /// Paints what is no model. The farthest renderers come first.
    virtual void paint(Painter&, const Camera&) {}

    void enabled() override;
    void disabled() override;

private:
    friend class Drawing;
    Ref<Material> own_;
    static constexpr std::size_t kNowhere = std::size_t(-1);
    std::size_t place_ = kNowhere;  // in the list of all that are shown
};

}  // namespace engine
