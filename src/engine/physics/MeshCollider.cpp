/*
 * Finds where a ray first meets the front of a mesh's triangles. The ray is brought into the
 * mesh's space once, so that no corner has to be transformed, and only the winning hit's normal is
 * turned back into the world.
 */
#include "engine/physics/MeshCollider.h"

#include "engine/draw/models/Mesh.h"

namespace engine {

COMPONENT(MeshCollider) {
    BASE(Collider);
    FIELD(mesh);
}

Bounds MeshCollider::bounds() const { return object().worldBounds(mesh ? mesh->bounds() : Bounds{}); }

std::optional<RayHit> MeshCollider::hit(const Ray& ray, float distance) const {
    if (!mesh) return {};
    // In the mesh's own space, along a direction that still has the world's length.
    const Vector3 straight = ray.direction.normalized(), origin = object().toLocal(ray.origin);
    // Not normalized again: under a scale of 2 its length is 0.5, and so `far` below is a world
    // distance that can be compared with `distance`.
    const Vector3 direction = object().toLocal(ray.origin + straight) - origin;
    std::optional<RayHit> nearest;
    for (int subMesh = 0; subMesh < mesh->subMeshCount(); ++subMesh) {
        const std::vector<int>& corners = mesh->triangles(subMesh);
        for (std::size_t i = 0; i + 2 < corners.size(); i += 3) {
            const auto number = [&](std::size_t corner) { return std::size_t(corners[i + corner]); };
            const Vector3& first = mesh->positions()[number(0)];
            const Vector3 toSecond = mesh->positions()[number(1)] - first,
                          toThird = mesh->positions()[number(2)] - first;
            // Its length is left as it is, since dividing by `facing` cancels it out.
            const Vector3 normal = cross(toSecond, toThird);
            const float facing = -dot(normal, direction);
            if (facing <= 0) continue;  // from behind, or along it
            const Vector3 from = origin - first, across = cross(from, direction);
            const float far = dot(normal, from) / facing;
            // The weights of the second and third corner; the first has what is left of 1. The
            // point is inside when none is negative: 0.2 and 0.3 leave 0.5, while 0.7 and 0.6 are
            // outside.
            const float second = dot(toThird, across) / facing, third = -dot(toSecond, across) / facing;
            if (far < 0 || far > distance || second < 0 || third < 0 || second + third > 1) continue;
            // From here on only triangles at least as near can replace this hit.
            distance = far;
            nearest = RayHit{const_cast<MeshCollider*>(this), ray.origin + straight * far, normal, far, {}};
            if (const std::vector<Vector2>& uv = mesh->uv(); !uv.empty())
                nearest->uv = uv[number(0)] * (1 - second - third) + uv[number(1)] * second + uv[number(2)] * third;
        }
    }
    if (nearest) {
        // Normals are divided by the scale to stay upright on a stretched surface: (1, 1, 0) under
        // scale (2, 1, 1) becomes (0.5, 1, 0) before it is normalized.
        const Vector3 scale = object().worldScale(), &normal = nearest->normal;
        nearest->normal =
            (object().rotation() * Vector3{normal.x / scale.x, normal.y / scale.y, normal.z / scale.z}).normalized();
    }
    return nearest;
}

}  // namespace engine
