/*
 * Notes the focused widget whenever it lies below its own object, and offers the last one noted as
 * the default; a focus elsewhere leaves that unchanged.
 */
#include "ui/input/RemembersFocus.h"

#include "engine/interface/WidgetEvents.h"
#include "ui/input/NavigationMarks.h"

namespace game {

COMPONENT(RemembersFocus) {}

void RemembersFocus::lateUpdate() {
    const Ref<SceneObject> selected = WidgetEvents::selected();
    if (selected && selected->isBelow(object()) && !selected->component<IgnoreInNavigation>())
        last_ = selected->component<Selectable>();
}

}  // namespace game
