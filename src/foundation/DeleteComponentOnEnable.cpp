/*
 * Walks a list of component references when enabled and destroys those that still exist, at once
 * or deferred as a flag chooses.
 */
#include "foundation/DeleteComponentOnEnable.h"

#include "engine/core/World.h"

namespace game {

COMPONENT(DeleteComponentOnEnable) {
    FIELD(theComponents);
    FIELD(imediate);
}

void DeleteComponentOnEnable::enabled() {
    for (const Ref<Component>& component : theComponents) {
        if (!component) continue;
        if (imediate)
            World::current().destroyNow(*component);
        else
            destroy(component);
    }
}

}  // namespace game
