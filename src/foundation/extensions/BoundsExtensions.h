#pragma once
#include "engine/core/SceneObject.h"

namespace game::BoundsExtensions {

/// Around all models that show on the object and below it; empty at the origin when there are none.
engine::Bounds BoundsForTransform(const engine::SceneObject& transform);
inline engine::Bounds Union(engine::Bounds a, const engine::Bounds& b) {
    a.include(b);
    return a;
}

}  // namespace game::BoundsExtensions
