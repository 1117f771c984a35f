/*
 * Turns the state of keys, controllers and mouse into the state of each action, once per frame.
 * `Input` calls `update`, which reads each binding as a `Switch`, merges these into one for the
 * action and notes which device was used last. While a choice is awaited, the actions stay silent
 * and new presses go through `offer` into the bindings of the chosen action. A set enters itself
 * in `Input` when built, so a `World` must exist by then.
 */
#include "engine/input/ActionSet.h"

#include <algorithm>

#include "engine/input/Input.h"

namespace engine {
namespace {

InputDevice deviceOf(const Binding& binding) {
    // Indexed by the alternative that the variant holds: key, control, mouse button, mouse motion.
    // A further alternative needs an entry here and a branch in `switchOf`.
    static constexpr InputDevice devices[] = {InputDevice::keyboard, InputDevice::controller, InputDevice::mouse,
                                              InputDevice::mouse};
    return devices[binding.index()];
}

/// Pointer motion counts in tenths of the pixels it went.
Switch motionOf(MouseMotion way) {
    const Vector2 motion = Input::mouseMotion();
    const float far = way == MouseMotion::left    ? -motion.x
                      : way == MouseMotion::right ? motion.x
                      : way == MouseMotion::up    ? motion.y
                                                  : -motion.y;
    Switch result;
    // Going 25 pixels to the right gives 2.5 for right and 0 for left.
    result.set(std::max(far, 0.0f) * 0.1f);
    result.isNew = far > 0;  // a mouse lies still until it is moved
    return result;
}

Switch controlOf(Control control) {
    Switch result;
    for (const auto& device : Input::controllers()) {
        const Switch& one = device->control(control);
        // The controller pushed furthest wins: 0.3 on one and 0.8 on another give 0.8.
        result.value = std::max(result.value, one.value);
        result.wasPressed |= one.wasPressed, result.wasReleased |= one.wasReleased, result.isNew |= one.isNew;
    }
    return result;
}

/// Of a finger or a mouse button that has just come down.
InputDevice deviceThatPoints() {
    const auto& touches = Input::touches();
    const auto found = std::ranges::find(touches, TouchPhase::began, &Touch::phase);
    if (found == touches.end()) return InputDevice::none;
    return found->isMouse ? InputDevice::mouse : InputDevice::finger;
}

Switch switchOf(const Binding& binding) {
    if (const Key* key = std::get_if<Key>(&binding)) return Input::key(*key);
    if (const Control* control = std::get_if<Control>(&binding)) return controlOf(*control);
    if (const MouseButton* button = std::get_if<MouseButton>(&binding)) return Input::mouseButton(*button);
    return motionOf(std::get<MouseMotion>(binding));
}

}  // namespace

std::string deviceNameOf(const Binding& binding) {
    if (deviceOf(binding) == InputDevice::keyboard) return "Keyboard";
    if (deviceOf(binding) == InputDevice::mouse) return "Mouse";
    const Controller* controller = Input::activeController();
    return controller ? controller->name : "Controller";
}

ActionSet::ActionSet() { Input::state().actionSets_.push_back(this); }

ActionSet::~ActionSet() {
    // A set may outlive the world, and then there is no list to leave.
    if (World::exists()) std::erase(Input::state().actionSets_, this);
}

void ActionSet::update() {
    InputDevice newest = InputDevice::none, held = InputDevice::none;
    bool lastIsHeld = false;
    for (InputAction* action : actions_) {
        Switch sum;
        for (const Binding& binding : action->bindings) {
            Switch one = switchOf(binding);
            const InputDevice device = deviceOf(binding);
            // A worn stick beside its middle would pull at those who use the keys.
            if (device == InputDevice::controller && lastDevice_ != device && !one.isHeld()) one.value = 0;
            sum.value = std::max(sum.value, one.value);
            sum.wasPressed |= one.wasPressed, sum.isNew |= one.isNew;
            if (one.isNew) newest = device;
            if (one.isHeld()) held = device, lastIsHeld |= held == lastDevice_;
        }
        // Of several controls only the first press and the last release count; a tap between two frames is both.
        const bool before = std::exchange(action->wasHeld_, sum.isHeld()), tapped = sum.wasPressed && !before;
        sum.wasPressed = tapped;
        sum.wasReleased = !sum.isHeld() && (before || tapped);
        // `wasHeld_` is kept up while listening, so a key still down when listening ends is no new
        // press.
        static_cast<Switch&>(*action) = listening_ ? Switch{} : sum;
    }
    // A new input outranks a finger or click, and that outranks a control merely held. The tick
    // grows by one at most, even if two keys go down together.
    if (newest != InputDevice::none) {
        lastDevice_ = newest;
        ++lastInputTick_;
    } else if (const InputDevice pointing = deviceThatPoints(); pointing != InputDevice::none) {
        lastDevice_ = pointing;
    } else if (held != InputDevice::none && !lastIsHeld) {
        lastDevice_ = held;  // the mouse was nudged while a key was down
    }
    if (listening_) offerPresses();
}

void ActionSet::offerPresses() {
    // Motion of the mouse is not offered, so a nudge is not taken for a choice.
    for (int key = 1; key < kKeys; ++key)
        if (Input::key(Key(key)).wasPressed) offer(Key(key));
    for (int control = 0; control < kControls; ++control)
        if (controlOf(Control(control)).wasPressed) offer(Control(control));
    for (int button = 0; button < kMouseButtons; ++button)
        if (Input::mouseButton(MouseButton(button)).wasPressed) offer(MouseButton(button));
}

void ActionSet::listenFor(InputAction& action, std::optional<Binding> replaced) {
    listening_ = &action;
    replaced_ = replaced;
}

void ActionSet::offer(const Binding& binding) {
    InputAction* const action = listening_;
    // A callback may stop the listening while `offerPresses` is still going through the controls;
    // the presses left over then end here.
    if (!action || (bindingFound && !bindingFound(*action, binding))) return;
    const auto old =
        replaced_ ? std::find(action->bindings.begin(), action->bindings.end(), *replaced_) : action->bindings.end();
    // Pressing the very control that is to be replaced is accepted and leaves the list as it was.
    // One that the action has in another place is turned down, which keeps duplicates out.
    if (action->isBoundTo(binding) && (old == action->bindings.end() || *old != binding)) {
        if (bindingRejected) bindingRejected(*action, binding, "the action has it already");
        return;
    }
    if (old != action->bindings.end())
        *old = binding;
    else
        action->bindings.push_back(binding);
    // The next press takes the place of this one: with nothing to replace at first, E and then F
    // leave just F added.
    replaced_ = binding;
    if (bindingAdded) bindingAdded(*action, binding);
}

}  // namespace engine
