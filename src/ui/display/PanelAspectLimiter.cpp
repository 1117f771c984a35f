/*
 * Takes the excess width off its rectangle and shifts it sideways within the room that is left.
 * Under a PanelMover it leaves the position to the mover, through showPosition; elsewhere it sets
 * it when enabled.
 */
#include "ui/display/PanelAspectLimiter.h"

#include <algorithm>

#include "engine/interface/WidgetRect.h"
#include "ui/panels/PanelMover.h"

namespace game {

COMPONENT(PanelAspectLimiter) {
    FIELD(maxAspect);
    FIELD(horizontalPosition);
    MESSAGE(panelWillMoveIn);
}

void PanelAspectLimiter::enabled() {
    if (object().componentAbove<PanelMover>()) return;
    WidgetRect& rect = *object().component<WidgetRect>();
    const float x = narrow();
    rect.setAnchoredPosition({x, rect.anchoredPosition().y});
}

void PanelAspectLimiter::panelWillMoveIn() {
    const Ref<PanelMover> panel = object().component<PanelMover>();
    if (panel && isEnabled()) panel->showPosition.x = narrow();
}

float PanelAspectLimiter::narrow() {
    WidgetRect& rect = *object().component<WidgetRect>();
    const Vector2 room = rect.above() ? rect.above()->size() : Vector2();
    // In a room of 1000 by 1000 with maxAspect 0.75 the excess is 250, and the shift runs from
    // -125 to 125. A room narrow enough gives 0 for both.
    const float excess = std::max(room.x - room.y * maxAspect, 0.0f);
    rect.extraSize.x = -excess;
    return (horizontalPosition - 0.5f) * excess;
}

}  // namespace game
