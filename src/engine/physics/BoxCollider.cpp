/*
 * Lists the box's own fields on top of those of Collider.
 */
#include "engine/physics/BoxCollider.h"

namespace engine {

COMPONENT(BoxCollider) {
    BASE(Collider);
    FIELD(center);
    FIELD(size);
}

}  // namespace engine
