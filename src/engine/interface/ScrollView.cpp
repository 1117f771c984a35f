/*
 * Moves a tall content inside the rectangle above it by drag, wheel, scroll bar or its own
 * momentum. All of these end in rise(), which keeps the content within its limits. lateUpdate()
 * comes after the input of the frame: it lets the content roll on, measures its speed while it's
 * held, and then passes the resulting position to the bar and to `changes`.
 */
#include "engine/interface/ScrollView.h"

#include <algorithm>
#include <cmath>

#include "engine/interface/ScrollBar.h"
#include "engine/interface/WidgetRect.h"

namespace engine {

COMPONENT(ScrollView) {
    FIELD(content);
    FIELD(bar);
    FIELD(slowing);
    FIELD(wheelStep);
    FIELD(changes);
}

WidgetRect* ScrollView::viewport() const { return content ? content->above() : nullptr; }

float ScrollView::hiddenHeight() const {
    return viewport() ? std::max(0.0f, content->height() - viewport()->height()) : 0;
}

// How far the top of the content is above the top of the viewport: 0 at the start, hiddenHeight()
// at the end.
float ScrollView::risen() const {
    if (!viewport()) return 0;
    content->settle();
    return content->object().localPosition().y + content->rect().top() - viewport()->rect().top();
}

void ScrollView::rise(float units) {
    const float now = risen(), wanted = std::clamp(now + units, 0.0f, hiddenHeight());
    if (wanted != now) content->setAnchoredPosition(content->anchoredPosition() + Vector2{0, wanted - now});
}

float ScrollView::verticalPosition() const {
    const float hidden = hiddenHeight();
    // A content of 500 in a viewport of 200 hides 300; risen by 75, it is at 0.75. If nothing is
    // hidden, it counts as being at the top.
    return hidden > 0 ? 1 - risen() / hidden : 1;
}

void ScrollView::setVerticalPosition(float position) {
    if (viewport()) rise((1 - position) * hiddenHeight() - risen());
}

void ScrollView::turnWheel(float steps) {
    velocity = 0;
    if (viewport()) rise(-steps * wheelStep);
}

void ScrollView::pointerDown(const Pointer&) {
    isHeld_ = true;
    velocity = 0;
}
void ScrollView::pointerUp(const Pointer&) { isHeld_ = false; }

void ScrollView::pointerDragged(const Pointer& pointer) {
    isHeld_ = true;
    // Both points are converted into the viewport's units, so the content follows the pointer at
    // whatever scale it is shown.
    if (viewport())
        rise(viewport()->pointAt(pointer.position).y - viewport()->pointAt(pointer.position - pointer.motion).y);
}

// In real time: menus also roll while the game stands still.
void ScrollView::lateUpdate() {
    if (!viewport()) return;
    const float time = Time::realDelta;
    if (bar && bar->isHeld()) {
        setVerticalPosition(bar->position);
    } else if (!isHeld_ && velocity != 0) {
        // `slowing` is the part of the speed left after one second. As a power of the time, it
        // gives the same result at any frame rate.
        velocity *= std::pow(slowing, time);
        if (std::fabs(velocity) < 1) velocity = 0;
        const float before = risen();
        rise(velocity * time);
        // Nothing moved, so an end is reached.
        if (risen() == before) velocity = 0;
    } else {
        rise(0);  // the content may have become shorter
    }
    // Smoothed over several frames, so that one uneven frame before letting go doesn't decide how
    // fast it rolls on.
    if (isHeld_ && time > 0) velocity = lerp(velocity, (risen() - lastRisen_) / time, time * 10);
    lastRisen_ = risen();

    const float position = verticalPosition();
    if (bar)
        bar->position = position,
        bar->share = content->height() > 0 ? std::min(1.0f, viewport()->height() / content->height()) : 1;
    // A negative old value means nothing was told yet; the first position is kept without a call.
    if (const float told = std::exchange(toldPosition_, position); told >= 0 && told != position) changes(position);
}

}  // namespace engine
