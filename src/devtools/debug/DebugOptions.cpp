#include "devtools/debug/DebugOptions.h"

namespace game {

COMPONENT(DebugOptions) { FIELD(debugOptions); }

void DebugOptions::show(bool shown) {
    for (const Ref<SceneObject>& each : debugOptions)
        if (each) each->setActive(shown);
}

}  // namespace game
