#include "toolkit/io/touch/QZTuioTracking.h"

#include <algorithm>

#include "engine/core/Component.h"
#include "engine/draw/Screen.h"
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
    tuioClient->connect();
}

// --- What the table reports

void QZTuioTracking::updateTuioObject(const TuioSession& marker) {
    if (!markers.update(marker)) addTuioObject(marker);
}

void QZTuioTracking::addTuioCursor(const TuioSession& cursor) {
    if (IsValidTouchPosition(cursor.x, cursor.y)) cursors.add(cursor);
}

void QZTuioTracking::updateTuioCursor(const TuioSession& cursor) {
    if (!cursors.update(cursor)) addTuioCursor(cursor);
}

void QZTuioTracking::removeTuioCursor(const TuioSession& cursor) {
    if (IsValidTouchPosition(cursor.x, cursor.y))
        cursors.end(cursor);
    else
        cursors.cancel(cursor);
}

Vector2 QZTuioTracking::TuioToViewportPosition(float x, float y) const {
    const QZViewportRect &from = config.tuioExtents, &to = config.viewportExtents;
    return {game::MathfExtensions::Map(x, from.left, from.right, to.left, to.right),
            game::MathfExtensions::Map(y, from.top, from.bottom, to.top, to.bottom)};
}

bool QZTuioTracking::IsValidTouchPosition(float x, float y) const {
    const Vector2 touch = TuioToViewportPosition(x, y);
    return std::ranges::all_of(markers.sessions(), [&](const TuioSession& session) {
        const Vector2 marker = TuioToViewportPosition(session.x, session.y);
        return config.markerShape == TuioMarkerShape::Circle ? IsValidTouchPositionCircle(touch, marker)
                                                             : IsValidTouchPositionSquare(touch, marker);
    });
}

bool QZTuioTracking::IsValidTouchPositionCircle(Vector2 touch, Vector2 marker) const {
    return distance(touch, marker) >= config.markerViewportRadius;
}

bool QZTuioTracking::IsValidTouchPositionSquare(Vector2 touch, Vector2 marker) const {
    return !QZRect(marker.x, marker.y, config.markerViewportRadius, config.markerViewportRadius, 0).Contains(touch);
}

// --- What a frame sees

std::vector<TuioTouch> QZTuioTracking::GetTouches() {
    std::vector<TuioTouch> seen;
    for (const TrackedItem& item : cursors.report(config.touchTimeout)) seen.push_back({snapshotOf(item)});
    return seen;
}

std::vector<TuioMarker> QZTuioTracking::GetMarkers() {
    std::vector<TuioMarker> seen;
    for (const TrackedItem& item : markers.report(config.touchTimeout))
        seen.push_back({snapshotOf(item), item.session.angle, item.session.symbolId});
    return seen;
}

TuioItem QZTuioTracking::snapshotOf(const TrackedItem& item) const {
    constexpr TouchPhase kPhaseOfState[] = {TouchPhase::began, TouchPhase::moved, TouchPhase::ended,
                                            TouchPhase::cancelled, TouchPhase::ended};
    const Vector2 place = TuioToViewportPosition(item.session.x, item.session.y);
    const Vector3 pixels{place.x * Screen::size().x, place.y * Screen::size().y, 0};
    return {item.session.id, kPhaseOfState[int(item.State)], pixels, place};
}

// --- The life of an item

void QZTuioTracking::TrackedItem::leaveAs(TrackedItemState last) {
    wantsState = last;
    if (State == TrackedItemState::Updated) State = std::exchange(wantsState, TrackedItemState::Finished);
}

void QZTuioTracking::TrackedItem::Processed() {
    State = State == TrackedItemState::Ended ? TrackedItemState::Finished : wantsState;
    if (State != TrackedItemState::Updated) wantsState = TrackedItemState::Finished;
}

int QZTuioTracking::TrackedItems::size() const {
    const std::lock_guard hold(lock_);
    return int(items_.size());
}

std::vector<TuioSession> QZTuioTracking::TrackedItems::sessions() const {
    const std::lock_guard hold(lock_);
    std::vector<TuioSession> all;
    for (const auto& [id, item] : items_) all.push_back(item.session);
    return all;
}

void QZTuioTracking::TrackedItems::add(const TuioSession& session) {
    const std::lock_guard hold(lock_);
    items_[session.id] = {session, QZTime::SecondsSinceStart()};
}

bool QZTuioTracking::TrackedItems::update(const TuioSession& session) {
    const std::lock_guard hold(lock_);
    const auto found = items_.find(session.id);
    if (found == items_.end()) return false;
    found->second.session = session;
    found->second.LastUpdateTime = QZTime::SecondsSinceStart();
    return true;
}

void QZTuioTracking::TrackedItems::end(const TuioSession& session) {
    const std::lock_guard hold(lock_);
    items_.try_emplace(session.id, TrackedItem{session, QZTime::SecondsSinceStart()}).first->second.End();
}

void QZTuioTracking::TrackedItems::cancel(const TuioSession& session) {
    const std::lock_guard hold(lock_);
    if (const auto found = items_.find(session.id); found != items_.end()) found->second.Cancel();
}

std::vector<QZTuioTracking::TrackedItem> QZTuioTracking::TrackedItems::report(float timeout) {
    const std::lock_guard hold(lock_);
    const float now = QZTime::SecondsSinceStart();
    std::vector<TrackedItem> seen;
    for (auto& [id, item] : items_) {
        seen.push_back(item);
        item.Processed();
        if (item.State == TrackedItemState::Updated && now - item.LastUpdateTime > timeout) item.Cancel();
    }
    std::erase_if(items_, [](const auto& entry) { return entry.second.State == TrackedItemState::Finished; });
    return seen;
}

}  // namespace Tessera
