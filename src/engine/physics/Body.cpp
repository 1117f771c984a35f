#include "engine/physics/Body.h"

namespace engine {

COMPONENT(Body) {
    FIELD(kinematic);
    FIELD(mass);
    FIELD(gravity);
    FIELD(bounce);
    FIELD(friction);
}

}  // namespace engine
