/*
 * Gives its object a flat collider of the widget's size at start, unless it has one; later
 * resizing is not followed.
 */
#include "ui/buttons/UIInputBlocker.h"

#include "engine/interface/WidgetRect.h"
#include "engine/physics/BoxCollider.h"

namespace game {

COMPONENT(UIInputBlocker) {}

void UIInputBlocker::start() {
    const Ref<WidgetRect> rect = object().component<WidgetRect>();
    if (rect && !object().component<BoxCollider>())
        object().add<BoxCollider>().size = {rect->width(), rect->height(), 0};
}

}  // namespace game
