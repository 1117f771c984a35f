/*
 * Destroys the whole object, not just this component, when created() is called.
 */
#include "devtools/checks/Workspace.h"

#include "engine/core/World.h"

namespace game {

COMPONENT(Workspace) {}

void Workspace::created() { destroy(&object()); }

}  // namespace game
