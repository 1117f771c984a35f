#pragma once
#include <functional>
#include <map>
#include <memory>

#include "engine/input/ActionSet.h"
#include "engine/input/InputAction.h"

namespace game {

class ControllerSupportManager;

/// All that can be done with keys, controllers and the mouse. Five keys are the player's choice; the names of their
/// actions are also those of the stored choices.
class InputModuleActions : public engine::ActionSet {
    using Action = engine::InputAction;
    using Pair = engine::TwoAxisAction;

public:
    InputModuleActions();
    static std::unique_ptr<InputModuleActions> CreateWithDefaultBindings();

    Action UISubmit{*this, "Submit"}, UICancel{*this, "Cancel"}, UISpecial{*this, "Special"}, Menu{*this, "Menu"},
        ShowInfo{*this, "Show Info"};
    Action FlyLeft{*this, "Fly Left"}, FlyRight{*this, "Fly Right"}, FlyUp{*this, "Fly Up"}, FlyDown{*this, "Fly Down"};
    Action UINavigateLeft{*this, "UI Navigate Left"}, UINavigateRight{*this, "UI Navigate Right"},
        UINavigateUp{*this, "UI Navigate Up"}, UINavigateDown{*this, "UI Navigate Down"};
    Action ScrollLeft{*this, "Scroll Left"}, ScrollRight{*this, "Scroll Right"}, ScrollUp{*this, "Scroll Up"},
        ScrollDown{*this, "Scroll Down"};
    Action FlyAnalogLeft{*this, "Fly Analog Left"}, FlyAnalogRight{*this, "Fly Analog Right"};
    Action UIAnalogLeft{*this, "UI Analog Left"}, UIAnalogRight{*this, "UI Analog Right"};
    Action FlyDiscreteLeft{*this, "Fly Discrete Left"}, FlyDiscreteRight{*this, "Fly Discrete Right"},
        FlyDiscreteUp{*this, "Fly Discrete Up"}, FlyDiscreteDown{*this, "Fly Discrete Down"};
    Action UIDiscreteLeft{*this, "UI Discrete Left"}, UIDiscreteRight{*this, "UI Discrete Right"},
        UIDiscreteUp{*this, "UI Discrete Up"}, UIDiscreteDown{*this, "UI Discrete Down"};
    Action PrevSection{*this, "Previous Section"}, NextSection{*this, "Next Section"};
    Pair Fly{FlyLeft, FlyRight, FlyDown, FlyUp};
    Pair UINavigate{UINavigateLeft, UINavigateRight, UINavigateDown, UINavigateUp};
    Pair Scroll{ScrollLeft, ScrollRight, ScrollDown, ScrollUp};
    Action Fire{*this, "Fire"};
    // Nothing reads these; they tell that the mouse is in use.
    Action MouseLeft{*this, "Mouse Left"}, MouseRight{*this, "Mouse Right"}, MouseUp{*this, "Mouse Up"},
        MouseDown{*this, "Mouse Down"};

    std::map<Action*, engine::Key> currentKeys;  // of the five that the player may choose

    /// Waits for the key that is to do this from now on. A key that another of the five has is refused; Escape, a
    /// button or a stick cancels.
    void RebindKey(Action& action, std::function<void(engine::Key)> result, std::function<void()> cancel);
    void CancelRebind();
    void AddKioArcadeKeys(const ControllerSupportManager& manager);

private:
    bool isAcceptable(Action& action, const engine::Binding& binding);
    void keyWasAdded(Action& action, const engine::Binding& binding);

    std::function<void(engine::Key)> keyRebindCallback;
    std::function<void()> cancelRebindCallback;
};

}  // namespace game
