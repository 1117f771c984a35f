/*
 * Merges the boxes of the mesh renderers on and below an object into one.
 */
#include "foundation/extensions/BoundsExtensions.h"

#include "engine/draw/models/MeshRenderer.h"

namespace game::BoundsExtensions {

engine::Bounds BoundsForTransform(const engine::SceneObject& transform) {
    const auto renderers = transform.componentsBelow<engine::MeshRenderer>();
    if (renderers.empty()) return {};
    // Starting from a real box keeps the origin, where the default box lies, out of the result.
    engine::Bounds box = renderers.front()->bounds();
    for (const auto& renderer : renderers) box.include(renderer->bounds());
    return box;
}

}  // namespace game::BoundsExtensions
