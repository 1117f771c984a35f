#pragma once
#include <map>
#include <memory>
#include <mutex>
#include <vector>

#include "engine/data/Enum.h"
#include "engine/input/InputEvent.h"
#include "toolkit/geometry/shapes/QZViewportRect.h"
#include "toolkit/io/touch/TrackedItem.h"

namespace Tessera {

ENUM(TuioMarkerShape, Circle, Square);

struct TuioTrackingConfig {
    int port = 3333;
    float touchTimeout = 10;             // seconds without news, then it is cancelled
    float markerViewportRadius = 0.05f;  // no touch begins this near a marker; of a square it is the whole side
    TuioMarkerShape markerShape = TuioMarkerShape::Square;
    QZViewportRect viewportExtents{{0, 0}, {1, 1}};
    QZViewportRect tuioExtents{{0, 1}, {1, 0}};  // the table's y grows downwards
};

/// A finger or a marker as one frame sees it.
struct TuioItem {
    std::int64_t TrackingID = 0;
    engine::TouchPhase Phase = engine::TouchPhase::began;
    engine::Vector3 Position;  // pixels
    engine::Vector2 ViewportPosition;
};
struct TuioTouch : TuioItem {
    int TapCount = 0;
};
struct TuioMarker : TuioItem {
    float Rotation = 0;  // degrees
    std::int64_t SymbolId = 0;
};

/// Turns what a touch table reports on the client's thread into what each frame sees: every finger and marker begins
/// once and ends once, however short its life. A finger on or beside a marker is taken for a part of it.
class QZTuioTracking : public TuioListener {
public:
    explicit QZTuioTracking(const TuioTrackingConfig& settings = {});
    ~QZTuioTracking() override { Disconnect(); }

    bool Connected() const { return tuioClient && tuioClient->isConnected(); }
    int Port() const { return tuioClient ? tuioClient->port() : 0; }
    void Disconnect() { tuioClient = nullptr; }

    int NumTouches() const { return cursors.size(); }
    int NumMarkers() const { return markers.size(); }
    // Each call is one frame further. For the main thread.
    std::vector<TuioTouch> GetTouches();
    std::vector<TuioMarker> GetMarkers();

    engine::Vector2 TuioToViewportPosition(float x, float y) const;
    bool IsValidTouchPosition(float x, float y) const;

    void addTuioObject(const TuioSession& marker) override;
    void updateTuioObject(const TuioSession& marker) override;
    void removeTuioObject(const TuioSession& marker) override;
    void addTuioCursor(const TuioSession& cursor) override;
    void updateTuioCursor(const TuioSession& cursor) override;
    void removeTuioCursor(const TuioSession& cursor) override;

private:
    /// The cursors or the markers, behind a lock of their own.
    template <class Item>
    class Tracked {
    public:
        explicit Tracked(const QZTuioTracking& tracker) : tracker_(tracker) {}

        int size() const {
            const std::lock_guard hold(lock_);
            return int(items_.size());
        }
        std::vector<Item> all() const;
        void add(const TuioSession& session);
        /// False when the session is not known.
        bool update(const TuioSession& session);
        void end(const TuioSession& session);
        void cancel(const TuioSession& session);
        /// The items as this frame sees them; then their states move on.
        std::vector<Item> report(float timeout);

    private:
        const QZTuioTracking& tracker_;
        mutable std::mutex lock_;
        std::map<std::int64_t, Item> items_;
    };

    bool IsValidTouchPositionCircle(engine::Vector2 touch, engine::Vector2 marker) const;
    bool IsValidTouchPositionSquare(engine::Vector2 touch, engine::Vector2 marker) const;

    const TuioTrackingConfig config;
    Tracked<TrackedCursor> cursors{*this};
    Tracked<TrackedMarker> markers{*this};
    std::unique_ptr<TuioClient> tuioClient;
};

}  // namespace Tessera
