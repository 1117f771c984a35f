/*
 * Lists the flat box's own fields on top of Collider2D's.
 */
#include "engine/physics/BoxCollider2D.h"

namespace engine {

COMPONENT(BoxCollider2D) {
    BASE(Collider2D);
    FIELD(center);
    FIELD(size);
}

}  // namespace engine
