#pragma once
#include <string_view>

#include "engine/input/Key.h"
#include "toolkit/io/touch/QZTuioTracking.h"
#include "toolkit/io/touch/QZUserInput.h"

namespace Tessera {

/// One kind of input from three sources: a touch table, the mouse on a desktop, the screen of a phone. It is gathered
/// once a frame, by whoever asks first. While the input is disabled, or there is no such component, nothing is seen.
class QZInput : public Component {
public:
    using TouchList = std::vector<std::shared_ptr<QZTouch>>;
    using MarkerList = std::vector<std::shared_ptr<QZInputMarker>>;
    static constexpr float DefaultRaycastDistance = 10000;

    bool inputEnabled = true;
    bool useTuio = false;
    float raycastDistance = DefaultRaycastDistance;
    bool hideCursor = false;
    TuioTrackingConfig tuioConfig;

    // For the developer to look at, not to set.
    bool actuallyUsingTuio = false;
    int numActiveTouches = 0, numTuioTouches = 0, numTuioMarkers = 0;
    std::unique_ptr<QZTuioTracking> tuio;

    void created() override;
    void enabled() override;
    void update() override;
    void disabled() override;

    static Ref<QZInput> Instance();
    static float RaycastDistance();

    // --- Touches and markers. The new ones are those that began in this frame.
    static TouchList Touches() { return seen(&QZInput::touches); }
    static TouchList NewTouches() { return seen(&QZInput::newTouches); }
    static MarkerList Markers() { return seen(&QZInput::markers); }
    static MarkerList NewMarkers() { return seen(&QZInput::newMarkers); }
    static int NumTouches() { return gathered() ? int(Instance()->touches.size()) : 0; }
    static int NumMarkers() { return gathered() ? int(Instance()->markers.size()) : 0; }
    static std::shared_ptr<QZTouch> GetTouch(std::int64_t id);
    static std::shared_ptr<QZTouch> GetTouchByIndex(int index);
    static std::shared_ptr<QZInputMarker> GetMarker(std::int64_t id);
    static std::shared_ptr<QZInputMarker> GetMarkerForMarkerId(std::int64_t symbolId);
    /// No list at all while the input is disabled.
    static std::optional<TouchList> GetTouchesByType(QZInputType type, TouchList among = Touches());
    static std::optional<TouchList> GetNewTouchesByType(QZInputType type) {
        return GetTouchesByType(type, NewTouches());
    }
    static std::shared_ptr<QZTouch> NewTouchForCollider(const Collider* collider, Camera* camera,
                                                        QZGUIInputLayer layer);
    static std::shared_ptr<QZTouch> NewTouchForTopCollider(const Collider* collider, Camera* camera,
                                                           QZGUIInputLayer layer);

    // --- Keys, and the controls of the controller that was used last, by the names of `Key` and `Control`.
    static bool AnyKeyDown(bool onlyIfEnabled = true);
    static bool GetKey(Key key) { return switchOf(key).isHeld(); }
    static bool GetKeyDown(Key key) { return switchOf(key).wasPressed; }
    static bool GetKeyUp(Key key) { return switchOf(key).wasReleased; }
    static bool GetKey(std::string_view name) { return GetKey(keyCalled(name)); }
    static bool GetKeyDown(std::string_view name) { return GetKeyDown(keyCalled(name)); }
    static bool GetKeyUp(std::string_view name) { return GetKeyUp(keyCalled(name)); }
    static bool GetButton(std::string_view name) { return controlCalled(name).isHeld(); }
    static bool GetButtonDown(std::string_view name) { return controlCalled(name).wasPressed; }
    static bool GetButtonUp(std::string_view name) { return controlCalled(name).wasReleased; }
    /// A control, or both halves of a stick or the pad, from -1 to 1: "leftStickX", "padY".
    static float GetAxis(std::string_view name);

private:
    /// The one of the scene, with its lists brought up to this frame.
    static Ref<QZInput> gathered();
    template <class List>
    static List seen(List QZInput::*list) {
        const Ref<QZInput> input = gathered();
        return input && input->inputEnabled ? *input.*list : List();
    }
    static bool isListening() { return Instance() && Instance()->inputEnabled; }
    static Switch switchOf(Key key);
    static Key keyCalled(std::string_view name);
    static Switch controlCalled(std::string_view name);

    void hidePointer(bool hide);
    void UpdateTouches();
    void dropTouches();
    void gatherTable();
    void gatherMouse();
    void gatherScreen();
    void begin(std::shared_ptr<QZTouch> touch);

    bool hidesPointer_ = false;
    std::int64_t lastUpdatedFrameNumber = -1;
    TouchList touches, newTouches;
    MarkerList markers, newMarkers;
};

}  // namespace Tessera
