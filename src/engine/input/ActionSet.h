#pragma once
#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/input/InputAction.h"

namespace engine {

ENUM(InputDevice, none, mouse, keyboard, controller, finger);

/// The actions of a game or a menu, brought up to date as each frame begins. Derive from it and make them members.
class ActionSet {
public:
    ActionSet();
    virtual ~ActionSet();
    ActionSet(const ActionSet&) = delete;

    const std::vector<InputAction*>& actions() const { return actions_; }

    /// The kind of device that an action of this set came from last; a finger that comes down counts, too.
    InputDevice lastDevice() const { return lastDevice_; }
    /// Grows with each new press, push or motion that sets off an action of this set.
    std::uint64_t lastInputTick() const { return lastInputTick_; }

    // --- Choosing a control anew
    /// Waits for the next key, button or stick, which takes the place of `replaced` if there is one. Until
    /// `stopListening`, more may follow and no action of the set is set off.
    void listenFor(InputAction& action, std::optional<Binding> replaced = {});
    void stopListening() { listening_ = nullptr; }
    bool isListening() const { return listening_ != nullptr; }

    /// Asked first about each control that the player chooses; false refuses it. Without this function all are taken.
    std::function<bool(InputAction&, const Binding&)> bindingFound;
    std::function<void(InputAction&, const Binding&)> bindingAdded;
    /// The control was accepted but does not fit, for this reason.
    std::function<void(InputAction&, const Binding&, const std::string& reason)> bindingRejected;

private:
    friend class Input;
    friend class InputAction;

    void update();
    void offerPresses();
    void offer(const Binding& binding);

    std::vector<InputAction*> actions_;
    InputDevice lastDevice_ = InputDevice::none;
    std::uint64_t lastInputTick_ = 0;
    InputAction* listening_ = nullptr;
    std::optional<Binding> replaced_;
};

/// "Keyboard", "Mouse", or the name of the controller in use.
std::string deviceNameOf(const Binding& binding);

}  // namespace engine
