#pragma once
#include "engine/physics/Collider.h"

namespace engine {

/// A ball in the object's own space. It stays round: the largest of the object's scales counts.
class SphereCollider : public Collider {
public:
    Vector3 center;
    float radius = 0.5f;

    Bounds bounds() const override {
        const Shape ball = *shape();
        return {ball.center, Vector3::one * ball.radius};
    }

protected:
    std::optional<Shape> shape() const override { return Shape::ball(object(), center, radius); }
};

}  // namespace engine
