/*
 * Names the fields of a flat body and reports each newly created one to Physics2D.
 */
#include "engine/physics/Body2D.h"

#include "engine/physics/Physics2D.h"

namespace engine {

COMPONENT(Body2D) {
    FIELD(kinematic);
    FIELD(gravityScale);
    FIELD(velocity);
    FIELD(angularVelocity);
}

void Body2D::created() { Physics2D::current().bodyCame(*this); }

}  // namespace engine
