#pragma once
#include "engine/physics/Collider.h"

namespace engine {

/// A box in the object's own space.
class BoxCollider : public Collider {
public:
    Vector3 center;
    Vector3 size{1, 1, 1};

    Bounds bounds() const override { return object().worldBounds({center, size * 0.5f}); }

protected:
    std::optional<Shape> shape() const override { return Shape::box(object(), center, size * 0.5f); }
};

}  // namespace engine
