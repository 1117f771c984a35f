#pragma once
#include <functional>
#include <memory>

#include "engine/input/Key.h"
#include "engine/interface/WidgetHandlers.h"
#include "foundation/SingletonNode.h"
#include "ui/input/InputModuleActions.h"
#include "ui/input/InputType.h"

namespace engine {
class WidgetInput;
}

namespace game {

/// Turns keys, controllers and the mouse into what the player means, and knows which of them is in use.
class ControllerSupportManager : public SingletonNode<ControllerSupportManager> {
public:
    Ref<WidgetInput> InputModule;
    Key arcadeFireKey = Key::None, arcadeUpKey = Key::None, arcadeDownKey = Key::None, arcadeLeftKey = Key::None,
        arcadeRightKey = Key::None;
    float autoFireStartDelay = 0.5f;        // seconds
    float scrollWheelEventInterval = 0.3f;  // seconds

    void start() override;
    void enabled() override;
    void disabled() override;
    void bootstrapDidComplete();

    // --- The fire control, as the ship sees it: reversed, the ship fires until it is pressed.
    bool fireIsReversed() const;
    bool fireWasPressed() const;
    bool fireIsPressed() const;
    bool fireWasReleased() const;
    void SetFireButtonMode(bool reversed);

    // --- Moving about in menus
    /// `LastInputType` of the scene's manager.
    static InputType family();
    /// The controller in use went away, and the player has taken up nothing else yet.
    bool hasLostController() const;
    /// Keys or a controller are in use, and not on a phone.
    bool movesFocus() const;
    /// The first press of keys or a controller, while the mouse still counts as in use and nothing is framed.
    bool submitsUnframed() const;
    MoveDirection currentNavDirection();
    bool navDirectionChanged() { return currentNavDirection() != lastNavDirection; }
    bool discreteFly() const;
    bool discreteUINav() const;
    bool usingScrollWheel() const;

    std::unique_ptr<InputModuleActions> PlayerActions;
    bool ControllerIsPluggedIn = false;
    InputType LastInputType = InputType::MouseOrTouch;
    InputType LastNonMouseInputType = InputType::Keyboard;
    MoveDirection lastNavDirection = MoveDirection::none;
    bool lastFlyWasDiscrete = false, lastUINavWasDiscrete = false;

    /// Called with the new family, while `LastInputType` is still the old one, for as long as `owner` exists.
    void observeInputType(Component& owner, std::function<void(InputType)> action);
    void forgetInputType(Component& owner);

private:
    Routine watch();
    void noticeFamily();
    void flightIsOver() { flightEndTime_ = Time::real; }
    bool worksInMenus() const;
    bool isReversed() const;
    MoveDirection navDirection() const;

    struct Observer {
        Ref<Component> owner;
        std::function<void(InputType)> action;
    };
    std::vector<Observer> inputTypeChanged_;
    bool reverseFireGamepadButton = false, reverseFireKey = false;
    MoveDirection _currentNavDirection = MoveDirection::none;
    std::int64_t lastNavCheckFrame = -1;
    double flightEndTime_ = -1000, lastControllerCheckTime = -1000, lastScrollWheelEventTime = -1000;
    std::uint64_t prevInputTick = 0;
};

}  // namespace game
