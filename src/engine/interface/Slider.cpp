/*
 * Maps a value in a range to a fraction along a track, and back. Pointers and keys both end in
 * setValue, which rounds, limits and tells listeners. The picture follows separately: showState
 * reads the value and moves the anchors of fill and handle.
 */
#include "engine/interface/Slider.h"

#include <algorithm>
#include <cmath>

#include "engine/interface/WidgetRect.h"

namespace engine {

COMPONENT(Slider) {
    BASE(Selectable);
    FIELD(value);
    FIELD(least);
    FIELD(greatest);
    FIELD(wholeNumbers);
    FIELD(way);
    FIELD(fill);
    FIELD(handle);
    FIELD(changes);
    MESSAGE(setValue);
}

void Slider::setValue(float wanted) {
    if (wholeNumbers) wanted = std::nearbyint(wanted);
    wanted = std::max(least, std::min(greatest, wanted));
    // The new value is stored before the calls, so a listener that reads the slider finds it
    // there.
    if (std::exchange(value, wanted) != wanted) changes(wanted);
}

// An empty range would divide by zero, and a value set directly may lie outside the range.
float Slider::fraction() const { return greatest == least ? 0 : clamp01((value - least) / (greatest - least)); }

void Slider::showState(bool groupsAllow) {
    Selectable::showState(groupsAllow);
    const float place = isBackwards() ? 1 - fraction() : fraction();
    float Vector2::*axis = isVertical() ? &Vector2::y : &Vector2::x;
    // A quarter full from right to left gives place 0.75: the fill spans 0.75 to 1 and the handle
    // stands at 0.75.
    if (fill) {
        fill->lowerAnchor.*axis = isBackwards() ? place : 0;
        fill->upperAnchor.*axis = isBackwards() ? 1 : place;
    }
    if (handle) handle->lowerAnchor.*axis = handle->upperAnchor.*axis = place;
}

void Slider::pointerDown(const Pointer& pointer) {
    Selectable::pointerDown(pointer);
    // The value jumps to the pressed spot at once, without waiting for a drag.
    pointerDragged(pointer);
}

void Slider::pointerDragged(const Pointer& pointer) {
    if (!isInteractable()) return;
    // The handle's anchors are fractions of the rectangle above it, so the pointer is measured
    // against the same one.
    WidgetRect* track = handle ? handle->above() : nullptr;
    if (!track) track = object().component<WidgetRect>();
    if (!track) return;
    const Rect rect = track->rect();
    const Vector2 point = track->pointAt(pointer.position);
    float place = isVertical() ? (point.y - rect.y) / rect.height : (point.x - rect.x) / rect.width;
    if (isBackwards()) place = 1 - place;
    // A track without width or height gives no finite place, and the value stays.
    if (std::isfinite(place)) setValue(least + (greatest - least) * clamp01(place));
}

void Slider::moved(MoveDirection direction) {
    const bool isAlong = isVertical() == (direction == MoveDirection::up || direction == MoveDirection::down);
    // A link along the slider's own axis goes before changing the value.
    if (!isAlong || link(direction) || !isInteractable()) return Selectable::moved(direction);
    const float step = wholeNumbers ? 1 : (greatest - least) / 10;
    const bool grows = (direction == MoveDirection::right || direction == MoveDirection::up) != isBackwards();
    setValue(value + (grows ? step : -step));
}

}  // namespace engine
