/*
 * Passes its children up to its own parent, then destroys its object.
 */
#include "enemies/variants/PlaneDelivery.h"

#include <vector>

#include "engine/core/World.h"

namespace game {

COMPONENT(PlaneDelivery) {}

void PlaneDelivery::start() {
    // Loops over a copy, since reparenting changes children().
    for (SceneObject* child : std::vector(object().children())) child->setParent(object().parent());
    destroy(&object());
}

}  // namespace game
