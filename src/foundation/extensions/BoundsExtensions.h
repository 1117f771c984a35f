#pragma once
#include "engine/core/SceneObject.h"

namespace game::BoundsExtensions {

/// Around all models that show on the object and below it; empty at the origin when there are none.
engine::Bounds BoundsForTransform(const engine::SceneObject& transform);
inline engine::Bounds Union(engine::Bounds a, const engine::Bounds& b) {
    a.include(b);
    return a;
}

/// A point that has left the box comes in again at the opposite side.
inline engine::Vector3 StayInBounds(engine::Vector3 point, const engine::Bounds& box) {
    for (int axis = 0; axis < 3; ++axis) {
        if (point[axis] < box.min()[axis])
            point[axis] += box.size()[axis];
        else if (point[axis] > box.max()[axis])
            point[axis] -= box.size()[axis];
    }
    return point;
}

}  // namespace game::BoundsExtensions
