/*
 * Small setters for optional widgets, so that callers can pass a null pointer without a check of
 * their own.
 */
#include "screens/carousel/CarouselWidgets.h"

#include "engine/interface/Label.h"

namespace game {

void showWidget(SceneObject* widget, bool shown) {
    if (widget) widget->setActive(shown);
}

void showWidget(Component* widget, bool shown) {
    if (widget) widget->object().setActive(shown);
}

void writeLabel(Label* label, std::string text) {
    if (label) label->text = std::move(text);
}

}  // namespace game
