/*
 * Names a group's rules as component fields, without logic of its own.
 */
#include "engine/interface/CanvasGroup.h"

namespace engine {

COMPONENT(CanvasGroup) {
    FIELD(alpha);
    FIELD(interactable);
    FIELD(catchesPointer);
}

}  // namespace engine
