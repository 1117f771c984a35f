/*
 * Names the fields of a body and reports each newly created one to Physics.
 */
#include "engine/physics/Body.h"

#include "engine/physics/Physics.h"

namespace engine {

COMPONENT(Body) {
    FIELD(kinematic);
    FIELD(mass);
    FIELD(gravity);
    FIELD(bounce);
    FIELD(friction);
    FIELD(velocity);
}

void Body::created() { Physics::current().bodyCame(*this); }

}  // namespace engine
