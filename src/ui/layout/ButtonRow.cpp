/*
 * Takes over another row's height and shifts this one by half of it: 100 gives -50 with top set,
 * otherwise 50.
 */
#include "ui/layout/ButtonRow.h"

#include "engine/interface/Button.h"
#include "engine/interface/WidgetRect.h"

namespace game {

COMPONENT(ButtonRow) {
    FIELD(height);
    FIELD(top);
    FIELD(theButton);
}

void ButtonRow::copyTemplate(const ButtonRow& other) {
    height = other.height;
    WidgetRect& rect = *object().component<WidgetRect>();
    rect.setHeight(height);
    rect.setAnchoredPosition({0, top ? -height / 2 : height / 2});
}

}  // namespace game
