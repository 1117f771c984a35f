/*
 * Declares the ball's center and radius as component fields, beside those of Collider.
 */
#include "engine/physics/SphereCollider.h"

namespace engine {

COMPONENT(SphereCollider) {
    BASE(Collider);
    FIELD(center);
    FIELD(radius);
}

}  // namespace engine
