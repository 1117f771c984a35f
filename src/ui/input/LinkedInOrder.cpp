/*
 * On creation, walks the children in order and fills the empty links between neighbouring groups
 * of widgets, both ways: down and up in a vertical list, right and left otherwise.
 */
#include "ui/input/LinkedInOrder.h"

#include "engine/interface/Selectable.h"

namespace game {

COMPONENT(LinkedInOrder) { FIELD(vertical); }

void LinkedInOrder::created() {
    const auto link = [](const std::vector<Selectable*>& from, Ref<Selectable> Selectable::*way, Selectable* to) {
        for (Selectable* each : from)
            if (!(each->*way)) each->*way = to;
    };
    std::vector<Selectable*> before;
    for (const SceneObject* child : object().children()) {
        const std::vector<Selectable*> widgets = child->componentsBelow<Selectable>(true);
        // `before` is kept here, so the groups on both sides of an empty child are linked across
        // it.
        if (widgets.empty()) continue;
        link(before, vertical ? &Selectable::down : &Selectable::right, widgets.front());
        if (!before.empty()) link(widgets, vertical ? &Selectable::up : &Selectable::left, before.front());
        before = widgets;
    }
}

}  // namespace game
