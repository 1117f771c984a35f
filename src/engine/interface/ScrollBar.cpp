/*
 * Turns a scroll position into the anchors of its handle, and a drag of the handle back into a
 * position.
 */
#include "engine/interface/ScrollBar.h"

#include <cmath>

#include "engine/interface/WidgetRect.h"

namespace engine {

COMPONENT(ScrollBar) {
    BASE(Selectable);
    FIELD(handle);
}

void ScrollBar::showState(bool groupsAllow) {
    Selectable::showState(groupsAllow);
    if (!handle) return;
    // With share 0.25 and position 1 the handle reaches from 0.75 to 1.
    handle->lowerAnchor.y = clamp01(position) * (1 - share);
    handle->upperAnchor.y = handle->lowerAnchor.y + share;
}

namespace {
float heightOf(Vector2 pixel, WidgetRect& track) {
    const Rect rect = track.rect();
    return rect.height > 0 ? (track.pointAt(pixel).y - rect.y) / rect.height : 0;
}
}  // namespace

void ScrollBar::pointerDown(const Pointer& pointer) {
    Selectable::pointerDown(pointer);
    if (!handle || !handle->above()) return;
    // Remembers where the handle was taken hold of, so it doesn't jump under the pointer.
    grabbedAt_ = heightOf(pointer.position, *handle->above()) - (handle->lowerAnchor.y + share / 2);
    if (std::fabs(grabbedAt_) > share / 2) grabbedAt_ = 0;  // beside the handle: it comes to the pointer
    pointerDragged(pointer);
}

void ScrollBar::pointerDragged(const Pointer& pointer) {
    if (!isHeld() || !handle || !handle->above() || share >= 1) return;
    const float middle = heightOf(pointer.position, *handle->above()) - grabbedAt_;
    // The reverse of showState(): a middle of 0.875 with share 0.25 gives 0.75 / 0.75 = 1. A full
    // share has returned already, as it would divide by 0.
    position = clamp01((middle - share / 2) / (1 - share));
}

}  // namespace engine
