#pragma once
#include <initializer_list>
#include <string>
#include <variant>
#include <vector>

#include "engine/core/Maths.h"
#include "engine/input/Key.h"

namespace engine {

class ActionSet;

/// What can set off an action.
using Binding = std::variant<Key, Control, MouseButton, MouseMotion>;
/// The name of the key, button or motion.
std::string nameOf(const Binding& binding);

/// Something the player can do, by whatever keys and controls are bound to it:
///
///     struct Flight : ActionSet {
///         InputAction fire{*this, "Fire", {Key::Space, Control::action1}};
///     };
///     if (flight.fire.wasPressed) ...
class InputAction : public Switch {
public:
    InputAction(ActionSet& set, std::string name, std::initializer_list<Binding> bindings = {});
    ~InputAction();
    InputAction(const InputAction&) = delete;

    const std::string name;
    std::vector<Binding> bindings;

    void bind(const Binding& binding) { bindings.push_back(binding); }
    bool isBoundTo(const Binding& binding) const;

private:
    friend class ActionSet;

    ActionSet& set_;
    bool wasHeld_ = false;
};

/// Four actions as one direction: x to the right, y up, each from -1 to 1.
class TwoAxisAction {
public:
    TwoAxisAction(const InputAction& left, const InputAction& right, const InputAction& down, const InputAction& up)
        : left_(left), right_(right), down_(down), up_(up) {}

    /// A tap that was over before the frame counts for one frame, too.
    Vector2 value() const { return {strength(right_) - strength(left_), strength(up_) - strength(down_)}; }

private:
    static float strength(const InputAction& action) {
        return action.wasPressed && !action.isHeld() ? 1 : action.value;
    }

    const InputAction &left_, &right_, &down_, &up_;
};

}  // namespace engine
