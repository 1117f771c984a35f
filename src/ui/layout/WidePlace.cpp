/*
 * Trades the widget's placement for the one kept in its fields, depending on the shape of the
 * rectangle above.
 */
#include "ui/layout/WidePlace.h"

#include <utility>

namespace game {

COMPONENT(WidePlace) {
    FIELD(lowerAnchor);
    FIELD(upperAnchor);
    FIELD(position);
    FIELD(extraSize);
    MESSAGE(panelWillMoveIn);
}

void WidePlace::update() {
    WidgetRect& rect = *object().component<WidgetRect>();
    const Vector2 room = rect.above()->size();
    if (std::exchange(isWide_, room.x > room.y) == isWide_) return;
    // Swapped, not copied: the values in use come back at the next change.
    std::swap(rect.lowerAnchor, lowerAnchor);
    std::swap(rect.upperAnchor, upperAnchor);
    std::swap(rect.position, position);
    std::swap(rect.extraSize, extraSize);
    rect.settle();
}

}  // namespace game
