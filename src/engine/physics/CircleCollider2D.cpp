/*
 * Lists the circle's own fields on top of those of Collider2D.
 */
#include "engine/physics/CircleCollider2D.h"

namespace engine {

COMPONENT(CircleCollider2D) {
    BASE(Collider2D);
    FIELD(center);
    FIELD(radius);
}

}  // namespace engine
