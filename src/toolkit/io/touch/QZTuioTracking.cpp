/*
 * Collects what the touch table reports and hands it to each frame as snapshots. The listener
 * methods change two lists, cursors and markers, each behind its own lock. GetTouches and
 * GetMarkers copy a list out, and the same call moves its items' states on and drops the finished
 * ones. A finger is checked against the markers before it is added and again when it leaves.
 */
#include "toolkit/io/touch/QZTuioTracking.h"

#include <algorithm>

#include "engine/core/Component.h"
#include "foundation/device/QZTime.h"
#include "foundation/extensions/MathfExtensions.h"
#include "toolkit/geometry/shapes/QZRect.h"

namespace Tessera {

RECORD(QZViewportRect) {
    FIELD(left);
    FIELD(right);
    FIELD(top);
    FIELD(bottom);
}

RECORD(TuioTrackingConfig) {
    FIELD(port);
    FIELD(touchTimeout);
    FIELD(markerViewportRadius);
    FIELD(markerShape);
    FIELD(viewportExtents);
    FIELD(tuioExtents);
}

QZTuioTracking::QZTuioTracking(const TuioTrackingConfig& settings)
    : config(settings), tuioClient(std::make_unique<TuioClient>(settings.port, *this)) {
    // Connecting comes last, since reports may then arrive on the client's thread and both lists
    // must already exist.
    tuioClient->connect();
}

// --- What the table reports

void QZTuioTracking::addTuioObject(const TuioSession& marker) { markers.add(marker); }

void QZTuioTracking::removeTuioObject(const TuioSession& marker) { markers.end(marker); }

void QZTuioTracking::updateTuioObject(const TuioSession& marker) {
    // An update for an unknown session, such as a marker dropped after the timeout, begins it
    // anew.
    if (!markers.update(marker)) addTuioObject(marker);
}

void QZTuioTracking::addTuioCursor(const TuioSession& cursor) {
    if (IsValidTouchPosition(cursor.x, cursor.y)) cursors.add(cursor);
}

void QZTuioTracking::updateTuioCursor(const TuioSession& cursor) {
    // A finger refused near a marker is unknown here, so each update tries it again and it begins
    // once it has slid away. A known finger is not checked and may cross a marker.
    if (!cursors.update(cursor)) addTuioCursor(cursor);
}

void QZTuioTracking::removeTuioCursor(const TuioSession& cursor) {
    // end() adds an unknown finger so that a short tap is still seen. cancel() does not, so a
    // finger that was refused and lifts near the marker leaves no trace.
    if (IsValidTouchPosition(cursor.x, cursor.y))
        cursors.end(cursor);
    else
        cursors.cancel(cursor);
}

Vector2 QZTuioTracking::TuioToViewportPosition(float x, float y) const {
    // With the default extents a table y of 0.25 becomes 0.75 in the viewport.
    const QZViewportRect &from = config.tuioExtents, &to = config.viewportExtents;
    return {game::MathfExtensions::Map(x, from.left, from.right, to.left, to.right),
            game::MathfExtensions::Map(y, from.top, from.bottom, to.top, to.bottom)};
}

bool QZTuioTracking::IsValidTouchPosition(float x, float y) const {
    const Vector2 touch = TuioToViewportPosition(x, y);
    // Compares against a copy, so the markers' lock is not held meanwhile. Without markers every
    // position is valid.
    return std::ranges::all_of(markers.all(), [&](const TrackedMarker& marker) {
        return config.markerShape == TuioMarkerShape::Circle
                   ? IsValidTouchPositionCircle(touch, marker.ViewportPosition())
                   : IsValidTouchPositionSquare(touch, marker.ViewportPosition());
    });
}

bool QZTuioTracking::IsValidTouchPositionCircle(Vector2 touch, Vector2 marker) const {
    return distance(touch, marker) >= config.markerViewportRadius;
}

bool QZTuioTracking::IsValidTouchPositionSquare(Vector2 touch, Vector2 marker) const {
    // A setting of 0.05 makes this square 0.05 wide, but the circle above 0.1.
    return !QZRect(marker.x, marker.y, config.markerViewportRadius, config.markerViewportRadius, 0).Contains(touch);
}

// --- What a frame sees

namespace {
TuioItem snapshotOf(const TrackedItem& item) {
    // Indexed by TrackedItemState, so the order must match that enum. Updated gives moved even for
    // a finger at rest.
    constexpr TouchPhase kPhaseOfState[] = {TouchPhase::began, TouchPhase::moved, TouchPhase::ended,
                                            TouchPhase::cancelled, TouchPhase::ended};
    return {item.GetSessionId(), kPhaseOfState[int(item.State)], item.ScreenPosition(), item.ViewportPosition()};
}
}  // namespace

std::vector<TuioTouch> QZTuioTracking::GetTouches() {
    std::vector<TuioTouch> seen;
    for (const TrackedCursor& cursor : cursors.report(config.touchTimeout)) seen.push_back({snapshotOf(cursor)});
    return seen;
}

std::vector<TuioMarker> QZTuioTracking::GetMarkers() {
    std::vector<TuioMarker> seen;
    for (const TrackedMarker& marker : markers.report(config.touchTimeout))
        seen.push_back({snapshotOf(marker), marker.Rotation(), marker.SymbolId()});
    return seen;
}

// --- The lists

template <class Item>
std::vector<Item> QZTuioTracking::Tracked<Item>::all() const {
    const std::lock_guard hold(lock_);
    std::vector<Item> copies;
    for (const auto& [id, item] : items_) copies.push_back(item);
    return copies;
}

template <class Item>
void QZTuioTracking::Tracked<Item>::add(const TuioSession& session) {
    const std::lock_guard hold(lock_);
    // A session id that comes again replaces the old item and starts over at Began.
    items_.insert_or_assign(session.id, Item(tracker_, session));
}

template <class Item>
bool QZTuioTracking::Tracked<Item>::update(const TuioSession& session) {
    const std::lock_guard hold(lock_);
    const auto found = items_.find(session.id);
    if (found == items_.end()) return false;
    found->second.Updated(session);
    return true;
}

template <class Item>
void QZTuioTracking::Tracked<Item>::end(const TuioSession& session) {
    const std::lock_guard hold(lock_);
    // A new item is Began, so one frame sees it begin and the next sees it end. A known one keeps
    // its last position, as try_emplace then ignores the session.
    items_.try_emplace(session.id, tracker_, session).first->second.End();
}

template <class Item>
void QZTuioTracking::Tracked<Item>::cancel(const TuioSession& session) {
    const std::lock_guard hold(lock_);
    if (const auto found = items_.find(session.id); found != items_.end()) found->second.Cancel();
}

template <class Item>
std::vector<Item> QZTuioTracking::Tracked<Item>::report(float timeout) {
    const std::lock_guard hold(lock_);
    const float now = QZTime::SecondsSinceStart();
    std::vector<Item> seen;
    for (auto& [id, item] : items_) {
        seen.push_back(item);
        item.Processed();
        // Runs after the copy is taken: with a timeout of 10, an item last updated 10.1 seconds
        // ago is still reported as moved now, as cancelled by the next call, and is then erased.
        if (item.State == TrackedItemState::Updated && now - item.LastUpdateTime > timeout) item.Cancel();
    }
    std::erase_if(items_, [](const auto& entry) { return entry.second.State == TrackedItemState::Finished; });
    return seen;
}

}  // namespace Tessera
