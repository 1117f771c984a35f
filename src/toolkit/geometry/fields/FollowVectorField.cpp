/*
 * Moves by the direction kept from before, then samples the field at the new place, so a fresh
 * direction first counts in the next update.
 */
#include "toolkit/geometry/fields/FollowVectorField.h"

#include "engine/core/World.h"
#include "toolkit/geometry/fields/VectorImageField.h"

namespace Tessera {

COMPONENT(FollowVectorField) {
    FIELD(field);
    FIELD(targetDirection);
    FIELD(speed);
}

void FollowVectorField::start() {
    if (!field) field = findComponent<VectorImageField>();
}

void FollowVectorField::update() {
    object().setPosition(object().position() + targetDirection * Time::delta * speed);
    const Vector3 direction = field->GetDirection(object().position());
    // Lengths up to 0.1 count as weak.
    if (direction.length() > 0.1f) targetDirection = direction;
    if (!field->qzbounds->Contains(object())) object().setPosition(field->qzbounds->GetRandomPoint());
}

}  // namespace Tessera
