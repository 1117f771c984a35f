#pragma once
#include "engine/physics/Collider.h"

namespace engine {

class Mesh;

/// The triangles of a mesh, for rays only; their hits know the texture coordinate. Rays pass through from behind.
class MeshCollider : public Collider {
public:
    Ref<Mesh> mesh;

    Bounds bounds() const override;
    std::optional<RayHit> hit(const Ray& ray, float distance) const override;

protected:
    std::optional<Shape> shape() const override { return {}; }
};

}  // namespace engine
