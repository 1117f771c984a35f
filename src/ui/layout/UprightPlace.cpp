/*
 * Swaps a widget's placement with the one in its own fields whenever the screen turns between
 * upright and not.
 */
#include "ui/layout/UprightPlace.h"

#include <utility>

#include "engine/draw/Screen.h"
#include "engine/interface/WidgetRect.h"

namespace game {

COMPONENT(UprightPlace) {
    FIELD(lowerAnchor);
    FIELD(upperAnchor);
    FIELD(position);
    FIELD(extraSize);
}

/// The place that is not in use waits here.
void UprightPlace::update() {
    const bool isUpright = Screen::height() > Screen::width();
    // The flag starts as false, so the widget's initial values are those for a wide or square
    // screen. A second swap without a turn would undo the first.
    if (isUpright == std::exchange(isUpright_, isUpright)) return;
    WidgetRect& rect = *object().component<WidgetRect>();
    std::swap(rect.lowerAnchor, lowerAnchor);
    std::swap(rect.upperAnchor, upperAnchor);
    std::swap(rect.position, position);
    std::swap(rect.extraSize, extraSize);
}

}  // namespace game
