/*
 * Gathers what the player did into one state per frame. `feed` just queues events; `frameBegins`
 * clears what belonged to the last frame, lets the real devices and a recording at the queue,
 * applies it in order and then updates the action sets, which read the finished state. Mouse and
 * fingers are joined: the left button makes a touch, and the first finger moves the mouse and
 * presses the left button.
 */
#include "engine/input/Input.h"

#include <algorithm>

#include "engine/input/ActionSet.h"
#include "engine/input/Devices.h"
#include "engine/input/InputRecording.h"
#include "engine/input/SuddenEnd.h"

namespace engine {
namespace {

constexpr int kMouseTouch = -1;
constexpr double kTapTime = 0.35;                      // seconds between the taps of a double tap
constexpr float kTapDistance = 40;                     // pixels
constexpr float kStickRest = 0.2f, kStickEnd = 0.95f;  // worn sticks neither come quite to rest nor quite to the end
constexpr float kTriggerRest = 0.05f;

bool isOver(const Touch& touch) { return touch.phase == TouchPhase::ended || touch.phase == TouchPhase::cancelled; }

}  // namespace

bool Controller::anyWasPressed() const {
    return std::any_of(controls.begin(), controls.end(), [](const Switch& one) { return one.wasPressed; });
}

Input::Input() = default;
Input::~Input() = default;

bool Input::anyKeyIsHeld() {
    const auto& keys = state().keys_;
    return std::any_of(keys.begin(), keys.end(), [](const Switch& key) { return key.isHeld(); });
}

bool Input::anyKeyWasPressed() {
    const auto& keys = state().keys_;
    return std::any_of(keys.begin(), keys.end(), [](const Switch& key) { return key.wasPressed; });
}

const Controller* Input::activeController() {
    Input& self = state();
    const Controller* active = self.controller(self.activeController_);
    // Until one has been used, or once that one is gone, the first in the list stands in.
    return active || self.controllers_.empty() ? active : self.controllers_.front().get();
}

bool Input::controllerIsLost() {
    Input& self = state();
    // The id outlives the controller, as unplugging leaves it alone; -1 means that none has been
    // used yet.
    return self.activeController_ >= 0 && !self.controller(self.activeController_);
}

void Input::feed(InputEvent event) { state().coming_.push_back(std::move(event)); }
void Input::openDevices() { state().devices_ = std::make_unique<Devices>(); }
bool Input::playerIsAway() { return state().devices_ && state().devices_->playerIsAway(); }
// Needs `openDevices` first, whereas `playerIsAway` is simply false without it.
void Input::awaitPlayer() { state().devices_->awaitPlayer(); }
void Input::record(const std::string& path) { setRecording(InputRecording::write(path)); }
void Input::replay(const std::string& path) { setRecording(InputRecording::read(path)); }
void Input::setRecording(std::unique_ptr<InputRecording> recording) { state().recording_ = std::move(recording); }
std::unique_ptr<InputRecording> Input::takeRecording() { return std::move(state().recording_); }

void Input::frameBegins() {
    for (Switch& key : keys_) key.frameBegins();
    for (Switch& button : buttons_) button.frameBegins();
    for (const auto& controller : controllers_)
        for (Switch& control : controller->controls) control.frameBegins();
    typed_.clear();
    motion_ = wheel_ = {};
    // Touches that are over must go before the rest are marked stationary, or they would stay for
    // good.
    std::erase_if(touches_, isOver);
    for (Touch& touch : touches_) touch.phase = TouchPhase::stationary, touch.motion = {};
    // This comes after the marking: while a touch still stood at `began`, `touch` would put its
    // end off once more.
    for (const Touched& event : std::exchange(lifted_, {})) touch(event, event.id == kMouseTouch);

    if (devices_) devices_->read();
    // The recording gets the whole queue of the frame before any of it is applied, and is dropped
    // once it returns false.
    if (recording_ && !recording_->frame(coming_)) recording_.reset();
    for (const InputEvent& event : coming_) std::visit([this](const auto& what) { apply(what); }, event);
    coming_.clear();
    // Told after the queue is emptied, so anything fed in reply waits for the next frame. Leaving
    // and coming back within one frame tells nothing.
    if (attention_ != toldAttention_) tellAttention();
    // By index, as a callback may build a new set and so move the list.
    for (size_t i = 0; i < actionSets_.size(); ++i)
        World::guarded(nullptr, "choosing a control", [&] { actionSets_[i]->update(); });
}

void Input::apply(const KeyMoved& event) { keys_[size_t(event.key)].set(event.down); }
void Input::apply(const TextTyped& event) { typed_ += event.text; }
void Input::apply(const WheelTurned& event) { wheel_ += event.steps; }
void Input::apply(const AttentionMoved& event) {
    attention_ = event.attention;
    if (attention_ == Attention::here) return;
    // Whoever is at another program lifts the finger there, and nobody tells.
    for (const Touch& each : touches_) touch({each.id, TouchPhase::cancelled, each.position}, each.isMouse);
    buttons_[size_t(MouseButton::left)].set(false);
}

void Input::tellAttention() {
    toldAttention_ = attention_;
    tellAllThatPlayerIs(attention_ == Attention::elsewhere);
}

void Input::apply(const MouseMoved& event) {
    mouse_ = event.position;
    motion_ += event.motion;
    // Does nothing unless the left button's touch is under way.
    touch({kMouseTouch, TouchPhase::moved, mouse_}, true);
}

void Input::apply(const MousePressed& event) {
    buttons_[size_t(event.button)].set(event.down);
    if (event.button == MouseButton::left)
        touch({kMouseTouch, event.down ? TouchPhase::began : TouchPhase::ended, mouse_}, true);
}

/// The first finger moves the mouse, too, for all that knows only the mouse. Once it is gone, the others press nothing.
void Input::apply(const Touched& event) {
    touch(event, false);
    // An ended touch stays in the list until the next frame, so the first finger is still found
    // here as it lifts.
    if (touches_.empty() || touches_.front().id != event.id) return;
    Switch& button = buttons_[size_t(MouseButton::left)];
    if (event.phase != TouchPhase::began && !button.isHeld()) return;
    // `motion_` is left alone, so a finger does not set off bindings to mouse motion.
    mouse_ = event.position;
    button.set(event.phase != TouchPhase::ended && event.phase != TouchPhase::cancelled);
}

void Input::touch(const Touched& event, bool isMouse) {
    const auto known = std::find_if(touches_.begin(), touches_.end(),
                                    [&](const Touch& touch) { return touch.id == event.id && !isOver(touch); });
    if (event.phase == TouchPhase::began) {
        if (known != touches_.end() || (!multiTouch_ && !touches_.empty())) return;
        touches_.push_back({event.id, event.phase, event.position, {}, tapsAt(event.position), isMouse});
        return;
    }
    if (known == touches_.end()) return;
    // Several moves in a frame add up: x from 100 to 110 to 125 makes 25.
    known->motion += event.position - known->position;
    known->position = event.position;
    // `began` is to be seen for a whole frame: a move does not hide it, and an end waits in
    // `lifted_` for the next.
    if (known->phase != TouchPhase::began)
        known->phase = event.phase;
    else if (event.phase != TouchPhase::moved)
        lifted_.push_back(event);
}

int Input::tapsAt(Vector2 position) {
    const bool again = Time::real - lastTap_.time < kTapTime && distance(position, lastTap_.position) < kTapDistance;
    // In one place, touches at 1.0, 1.3 and 1.6 seconds count 1, 2 and 3; one at 2.0 starts again
    // at 1.
    lastTap_ = {position, Time::real, lastTap_.time >= 0 && again ? lastTap_.count + 1 : 1};
    return lastTap_.count;
}

Controller* Input::controller(int id) {
    for (const auto& controller : controllers_)
        if (controller->id == id) return controller.get();
    return nullptr;
}

void Input::apply(const ControllerPlugged& event) {
    // Each is allocated by itself, so pointers given out stay valid while the list grows. An id
    // that is known already changes nothing.
    if (!controller(event.id))
        controllers_.push_back(std::make_unique<Controller>(Controller{event.id, event.model, event.name}));
}

void Input::apply(const ControllerUnplugged& event) {
    std::erase_if(controllers_, [&](const auto& controller) { return controller->id == event.id; });
}

/// One that only trembles lies on the table.
void Input::noticeUse(const Controller& device) {
    if (std::ranges::any_of(device.controls, &Switch::isNew)) activeController_ = device.id;
}

void Input::apply(const ControlMoved& event) {
    Controller* const device = controller(event.id);
    if (!device) return;
    device->controls[size_t(event.control)].set(event.value < kTriggerRest ? 0 : std::min(event.value, 1.0f));
    noticeUse(*device);
}

void Input::apply(const StickMoved& event) {
    Controller* const device = controller(event.id);
    if (!device) return;
    const float far = event.value.length(), wanted = clamp01((far - kStickRest) / (kStickEnd - kStickRest));
    // Rest and end apply to the length, which keeps the direction: (0.3, 0.4) has length 0.5, so
    // `wanted` is 0.3 / 0.75 = 0.4 and the value (0.24, 0.32).
    const Vector2 value = far > 0 ? event.value * (wanted / far) : Vector2{};
    Switch* const up = &device->controls[size_t(event.stick)];  // then down, left, right
    // Opposite directions are set together, so a stick swung from left to right lets go of left.
    up[0].set(std::max(value.y, 0.0f)), up[1].set(std::max(-value.y, 0.0f));
    up[2].set(std::max(-value.x, 0.0f)), up[3].set(std::max(value.x, 0.0f));
    noticeUse(*device);
}

}  // namespace engine
