/*
 * Steps a tracked item through its states so that a frame sees it begin before it leaves, and
 * converts its table position to viewport and pixels.
 */
#include "toolkit/io/touch/TrackedItem.h"

#include <utility>

#include "engine/core/Component.h"
#include "engine/draw/Screen.h"
#include "foundation/device/QZTime.h"
#include "toolkit/io/touch/QZTuioTracking.h"

namespace Tessera {

TrackedItem::TrackedItem(const QZTuioTracking& owner) : LastUpdateTime(QZTime::SecondsSinceStart()), tracker(&owner) {}

Vector2 TrackedItem::ViewportPosition() const { return tracker->TuioToViewportPosition(GetX(), GetY()); }

Vector3 TrackedItem::ScreenPosition() const {
    const Vector2 place = ViewportPosition();
    return {place.x * Screen::size().x, place.y * Screen::size().y, 0};
}

void TrackedItem::Updated() { LastUpdateTime = QZTime::SecondsSinceStart(); }

// An Updated item leaves at once. One still Began keeps that for the next frame and leaves in the
// one after.
void TrackedItem::leaveAs(TrackedItemState last) {
    wantsState = last;
    if (State == TrackedItemState::Updated) State = std::exchange(wantsState, TrackedItemState::Finished);
}

void TrackedItem::Processed() {
    // Ended goes straight to Finished, because a second End() meanwhile sets wantsState to Ended
    // again and the end would be seen twice.
    State = State == TrackedItemState::Ended ? TrackedItemState::Finished : wantsState;
    if (State != TrackedItemState::Updated) wantsState = TrackedItemState::Finished;
}

}  // namespace Tessera
