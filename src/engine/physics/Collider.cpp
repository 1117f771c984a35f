/*
 * Reports a collider's switching and its end to the current Physics, and answers rays from its
 * shape.
 */
#include "engine/physics/Collider.h"

#include "engine/physics/Physics.h"

namespace engine {

COMPONENT(Collider) { FIELD(solid); }

void Collider::enabled() { Physics::current().switchOn(*this); }
void Collider::disabled() { Physics::current().switchOff(*this); }
void Collider::destroyed() { Physics::current().forget(*this); }

// Uses the shape unchecked, so a collider without one must override this, as MeshCollider does.
// The direction is normalized to make `distance` a world length.
std::optional<RayHit> Collider::hit(const Ray& ray, float distance) const {
    const Ray straight{ray.origin, ray.direction.normalized()};
    const auto entry = shape()->enteredBy(straight);
    if (!entry || entry->distance > distance) return {};
    return RayHit{const_cast<Collider*>(this), straight.at(entry->distance), entry->normal, entry->distance, {}};
}

}  // namespace engine
