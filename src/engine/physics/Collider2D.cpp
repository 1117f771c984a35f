/*
 * Puts a flat collider into the current Physics2D while it is on, and takes it out afterwards.
 */
#include "engine/physics/Collider2D.h"

#include "engine/physics/Physics2D.h"

namespace engine {

COMPONENT(Collider2D) {
    FIELD(letsPass);
    FIELD(bounce);
    FIELD(friction);
}

void Collider2D::enabled() { Physics2D::current().add(*this); }
void Collider2D::disabled() { Physics2D::current().remove(*this); }

}  // namespace engine
