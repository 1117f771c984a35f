/*
 * Switches off pointer catching once, at creation, for the graphics found on its object.
 */
#include "ui/buttons/MakeUIInvisibleToEvents.h"

#include "engine/interface/Graphic.h"

namespace game {

COMPONENT(MakeUIInvisibleToEvents) {}

void MakeUIInvisibleToEvents::created() {
    for (Graphic* graphic : object().componentsOf<Graphic>()) graphic->catchesPointer = false;
}

}  // namespace game
