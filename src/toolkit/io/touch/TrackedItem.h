#pragma once
#include "engine/core/Maths.h"
#include "toolkit/io/touch/TuioClient.h"

namespace Tessera {

class QZTuioTracking;

enum class TrackedItemState { Began, Updated, Ended, Cancelled, Finished };

/// What lies on a touch table, from when it comes until a frame has seen it leave.
class TrackedItem {
public:
    explicit TrackedItem(const QZTuioTracking& owner);
    virtual ~TrackedItem() = default;

    float LastUpdateTime;                                     // seconds since the start
    TrackedItemState State = TrackedItemState::Began;         // what the next frame sees
    TrackedItemState wantsState = TrackedItemState::Updated;  // and the one after

    // Where it is on the table.
    virtual float GetX() const = 0;
    virtual float GetY() const = 0;
    virtual std::int64_t GetSessionId() const = 0;
    engine::Vector2 ViewportPosition() const;
    engine::Vector3 ScreenPosition() const;  // pixels; for the main thread

    void Updated();
    void End() { leaveAs(TrackedItemState::Ended); }
    void Cancel() { leaveAs(TrackedItemState::Cancelled); }
    /// A frame has seen it.
    void Processed();

private:
    void leaveAs(TrackedItemState last);

    const QZTuioTracking* tracker;
};

class TrackedCursor : public TrackedItem {
public:
    TrackedCursor(const QZTuioTracking& owner, const TuioSession& cursor) : TrackedItem(owner), Cursor(cursor) {}

    TuioSession Cursor;

    float GetX() const override { return Cursor.x; }
    float GetY() const override { return Cursor.y; }
    std::int64_t GetSessionId() const override { return Cursor.id; }
    void Updated(const TuioSession& cursor) { Cursor = cursor, TrackedItem::Updated(); }
};

class TrackedMarker : public TrackedItem {
public:
    TrackedMarker(const QZTuioTracking& owner, const TuioSession& marker) : TrackedItem(owner), Marker(marker) {}

    TuioSession Marker;

    float GetX() const override { return Marker.x; }
    float GetY() const override { return Marker.y; }
    std::int64_t GetSessionId() const override { return Marker.id; }
    std::int64_t SymbolId() const { return Marker.symbolId; }
    float Rotation() const { return Marker.angle; }  // degrees
    void Updated(const TuioSession& marker) { Marker = marker, TrackedItem::Updated(); }
};

}  // namespace Tessera
