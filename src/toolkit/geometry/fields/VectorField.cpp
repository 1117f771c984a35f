/*
 * Answers from the lattice if there is one; `TryGetAtLocation` itself writes zero for places
 * outside.
 */
#include "toolkit/geometry/fields/VectorField.h"

namespace Tessera {

COMPONENT(VectorField) { FIELD(qzbounds); }

Vector3 VectorField::GetDirection(const Vector3& position) const {
    Vector3 direction;
    if (directions) directions->TryGetAtLocation(position, direction);
    return direction;
}

}  // namespace Tessera
