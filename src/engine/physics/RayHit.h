#pragma once
#include "engine/core/Maths.h"
#include "engine/core/Ref.h"

namespace engine {

class Collider;

/// Where a ray met a collider.
struct RayHit {
    Ref<Collider> collider;
    Vector3 point, normal;
    float distance = 0;
    Vector2 uv;  // the texture coordinate there; only a mesh has one
};

}  // namespace engine
