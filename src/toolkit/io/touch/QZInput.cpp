#include "toolkit/io/touch/QZInput.h"

#include <algorithm>

#include "engine/core/PerRun.h"
#include "engine/data/PlatformFacts.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"

namespace Tessera {

COMPONENT(QZInput) {
    FIELD(inputEnabled);
    FIELD(useTuio);
    FIELD(raycastDistance);
    FIELD(hideCursor);
    FIELD(tuioConfig);
}

namespace {

PerRun<Ref<QZInput>> registeredInput;

template <class List>
typename List::value_type firstThat(const List& list, auto fits) {
    const auto found = std::ranges::find_if(list, [&](const auto& each) { return fits(*each); });
    return found == list.end() ? nullptr : *found;
}

template <class List>
typename List::value_type withInputId(const List& list, std::int64_t id) {
    return firstThat(list, [&](const QZUserInput& input) { return input.InputId == id; });
}

InputPhase phaseAfterTheFirst(TouchPhase phase) {
    if (phase == TouchPhase::ended) return InputPhase::Ended;
    return phase == TouchPhase::cancelled ? InputPhase::Cancelled : InputPhase::Updated;
}

}  // namespace

void QZInput::created() { registeredInput = this; }

void QZInput::enabled() {
    hidePointer(useTuio || hideCursor);
    if (useTuio) tuio = std::make_unique<QZTuioTracking>(tuioConfig);
}

void QZInput::disabled() {
    hidePointer(false);
    dropTouches();
    tuio = nullptr;
}

void QZInput::hidePointer(bool hide) {
    if (std::exchange(hidesPointer_, hide) || hide) Screen::showPointer(!hide);  // others may have shown it
}

void QZInput::update() {
    hidePointer(inputEnabled && (useTuio || hideCursor));
    UpdateTouches();
    numActiveTouches = int(touches.size());
}

Ref<QZInput> QZInput::Instance() {
    if (!*registeredInput) registeredInput = findComponent<QZInput>();
    return *registeredInput;
}

float QZInput::RaycastDistance() { return Instance() ? Instance()->raycastDistance : DefaultRaycastDistance; }

// --- Gathering

Ref<QZInput> QZInput::gathered() {
    if (Instance()) Instance()->UpdateTouches();
    return Instance();
}

void QZInput::UpdateTouches() {
    if (std::exchange(lastUpdatedFrameNumber, Time::frame) == Time::frame) return;
    if (!inputEnabled) return dropTouches();
    const auto isOver = [](const auto& input) { return !input->IsAlive(); };
    std::erase_if(touches, isOver);
    std::erase_if(markers, isOver);
    newTouches.clear();
    newMarkers.clear();

    actuallyUsingTuio = useTuio;
    const Platform platform = platformFacts().platform;
    if (useTuio)
        gatherTable();
    else if (platformFacts().isMobile())
        gatherScreen();
    else if (platform != Platform::tvos && platform != Platform::web)
        gatherMouse();

    for (const auto& touch : touches) {
        touch->lifeRemaining -= Time::delta;
        if (touch->lifeRemaining < 0 && touch->Phase != InputPhase::Ended)
            touch->Update(Vector3(touch->Position), InputPhase::Cancelled, 0);
    }
    for (const auto& touch : touches) touch->Broadcast();
    for (const auto& marker : markers) marker->Broadcast();
}

/// What is down when the input is switched off, or comes down before it is back, must not tap later.
void QZInput::dropTouches() {
    if (tuio) tuio->GetTouches();  // it would keep them
    newTouches.clear();
    for (const auto& touch : std::exchange(touches, {})) {
        if (!touch->IsAlive()) continue;
        touch->Update(Vector3(touch->Position), InputPhase::Cancelled, 0);
        touch->Broadcast();
    }
}

void QZInput::begin(std::shared_ptr<QZTouch> touch) {
    touches.push_back(touch);
    newTouches.push_back(std::move(touch));
}

void QZInput::gatherTable() {
    if (!tuio) return;
    numTuioTouches = tuio->NumTouches();
    numTuioMarkers = tuio->NumMarkers();
    for (const TuioTouch& seen : tuio->GetTouches()) {
        const std::shared_ptr<QZTouch> touch = withInputId(touches, seen.TrackingID);
        if (seen.Phase == TouchPhase::began) {
            if (!touch) begin(std::make_shared<QZFingerTouch>(seen.TrackingID, seen.Position));
        } else if (touch) {
            touch->Update(seen.Position, phaseAfterTheFirst(seen.Phase), 0);
            if (touch->IsAlive()) touch->ViewportPosition = seen.ViewportPosition;
        }
    }
    for (const TuioMarker& seen : tuio->GetMarkers()) {
        const std::shared_ptr<QZInputMarker> marker = withInputId(markers, seen.TrackingID);
        if (seen.Phase != TouchPhase::began) {
            if (marker) marker->Update(seen.Position, phaseAfterTheFirst(seen.Phase), seen.Rotation);
        } else if (!marker) {
            markers.push_back(
                std::make_shared<QZInputMarker>(seen.TrackingID, seen.SymbolId, seen.Position, seen.Rotation));
            newMarkers.push_back(markers.back());
        }
    }
}

void QZInput::gatherMouse() {
    const Vector3 pointer{Input::mousePosition().x, Input::mousePosition().y, 0};
    for (int id = 0; id < kMouseButtons; ++id) {
        const Switch& button = Input::mouseButton(MouseButton(id));
        if (button.wasPressed && !withInputId(touches, id)) begin(std::make_shared<QZMouseTouch>(id, pointer));
        const std::shared_ptr<QZTouch> touch = withInputId(touches, id);
        if (!touch || button.wasPressed) continue;  // a click within one frame ends in the next
        touch->Update(pointer, button.isHeld() ? InputPhase::Updated : InputPhase::Ended, 0);
    }
}

void QZInput::gatherScreen() {
    for (const Touch& finger : Input::touches()) {
        const Vector3 place{finger.position.x, finger.position.y, 0};
        if (finger.phase == TouchPhase::began)
            begin(std::make_shared<QZFingerTouch>(finger.id, place));
        else if (const std::shared_ptr<QZTouch> touch = withInputId(touches, finger.id))
            touch->Update(place, phaseAfterTheFirst(finger.phase), finger.taps);
    }
}

// --- Touches and markers

std::shared_ptr<QZTouch> QZInput::GetTouch(std::int64_t id) { return withInputId(Touches(), id); }

std::shared_ptr<QZTouch> QZInput::GetTouchByIndex(int index) {
    const TouchList all = Touches();
    return index >= 0 && index < std::ssize(all) ? all[std::size_t(index)] : nullptr;
}

std::shared_ptr<QZInputMarker> QZInput::GetMarker(std::int64_t id) { return withInputId(Markers(), id); }

std::shared_ptr<QZInputMarker> QZInput::GetMarkerForMarkerId(std::int64_t symbolId) {
    return firstThat(Markers(), [&](const QZInputMarker& marker) { return marker.SymbolId == symbolId; });
}

std::optional<QZInput::TouchList> QZInput::GetTouchesByType(QZInputType type, TouchList among) {
    if (Instance() && !Instance()->inputEnabled) return {};
    std::erase_if(among, [&](const auto& touch) { return touch->Type() != type; });
    return among;
}

std::shared_ptr<QZTouch> QZInput::NewTouchForCollider(const Collider* collider, Camera* camera, QZGUIInputLayer layer) {
    return firstThat(NewTouches(), [&](QZTouch& touch) { return touch.IsOverCollider(collider, camera, layer); });
}

std::shared_ptr<QZTouch> QZInput::NewTouchForTopCollider(const Collider* collider, Camera* camera,
                                                         QZGUIInputLayer layer) {
    return firstThat(NewTouches(), [&](QZTouch& touch) { return touch.IsTopCollider(collider, camera, layer); });
}

// --- Keys and controls

bool QZInput::AnyKeyDown(bool onlyIfEnabled) { return (!onlyIfEnabled || isListening()) && Input::anyKeyWasPressed(); }

Switch QZInput::switchOf(Key key) { return isListening() ? Input::key(key) : Switch(); }

Key QZInput::keyCalled(std::string_view name) {
    const int number = enumNames(Key{}).value(name).value_or(-1);
    if (number < 0 || number >= kKeys) throw std::invalid_argument("there is no key \"" + std::string(name) + "\"");
    return Key(number);
}

Switch QZInput::controlCalled(std::string_view name) {
    const int number = enumNames(Control{}).value(name).value_or(-1);
    if (number < 0 || number >= kControls)
        throw std::invalid_argument("there is no control \"" + std::string(name) + "\"");
    const Controller* controller = Input::activeController();
    return controller && isListening() ? controller->control(Control(number)) : Switch();
}

float QZInput::GetAxis(std::string_view name) {
    const auto half = [&](const char* way) {
        return controlCalled(std::string(name.substr(0, name.size() - 1)) + way).value;
    };
    if (name.ends_with('X')) return half("Right") - half("Left");
    if (name.ends_with('Y')) return half("Up") - half("Down");
    return controlCalled(name).value;
}

}  // namespace Tessera
