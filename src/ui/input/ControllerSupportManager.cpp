/*
 * Once per frame a routine asks the action set which device spoke last, sorts it into one of three
 * families and tells the observers when the family changes. The same actions answer the questions
 * about fire and menu navigation, so those need PlayerActions to exist, which holds between
 * enabled() and disabled(). Three of the actions are lent to the widget input for that time. The
 * direction for menus is worked out once per frame and kept, so that it can be compared with that
 * of the frame before.
 */
#include "ui/input/ControllerSupportManager.h"

#include <algorithm>

#include "config/ConfigurationController.h"
#include "devtools/autoplay/AttractMode.h"
#include "engine/core/Text.h"
#include "engine/data/Preferences.h"
#include "engine/input/Input.h"
#include "engine/interface/WidgetInput.h"
#include "foundation/NotificationServer.h"
#include "ui/input/DeviceIsTouched.h"
#include "ui/input/PanelUINavigation.h"

namespace game {

COMPONENT(ControllerSupportManager) {
    FIELD(InputModule);
    FIELD(arcadeFireKey);
    FIELD(arcadeUpKey);
    FIELD(arcadeDownKey);
    FIELD(arcadeLeftKey);
    FIELD(arcadeRightKey);
    FIELD(autoFireStartDelay);
    FIELD(scrollWheelEventInterval);
    MESSAGE(bootstrapDidComplete);
}

namespace {
constexpr double kControllerCheck = 5;  // seconds
constexpr double kLettingGo = 0.8;      // seconds for which those who have just died still steer and fire

/// Some keyboards and mice announce themselves as controllers, too.
bool isGamePad(const Controller& device) {
    // Compared in lower case, so that "USB KEYBOARD" is sorted out as surely as "usb keyboard".
    const std::string name = lowered(device.name);
    return name.find("keyboard") == name.npos && name.find("mouse") == name.npos;
}
}  // namespace

void ControllerSupportManager::start() {
    NotificationServer::instance().addObserver(*this, "GameOverNotification", &ControllerSupportManager::flightIsOver);
}

void ControllerSupportManager::enabled() {
    PlayerActions = InputModuleActions::CreateWithDefaultBindings();
    if (InputModule) {
        InputModule->submitAction = &PlayerActions->UISubmit;
        InputModule->cancelAction = &PlayerActions->UICancel;
        InputModule->moveAction = &PlayerActions->Fly;
    }
    // One stored number sets both flags, so keys and controllers begin alike. Anything but 1 means
    // that fire is not reversed.
    reverseFireGamepadButton = reverseFireKey = preferences().getInt("ReverseFire") == 1;
    // Comes after the actions are made, because watch() uses PlayerActions on every pass.
    run(watch());
}

// The order matters: the routine that reads the actions stops first, then the widget input lets go
// of their addresses, and only then are they destroyed. Otherwise it would keep pointers to freed
// memory.
void ControllerSupportManager::disabled() {
    stopAll();
    if (InputModule) {
        InputModule->submitAction = InputModule->cancelAction = nullptr;
        InputModule->moveAction = nullptr;
    }
    PlayerActions.reset();
}

void ControllerSupportManager::bootstrapDidComplete() {
    if (ConfigurationController::KioMode()) PlayerActions->AddKioArcadeKeys(*this);
}

// --- Fire

bool ControllerSupportManager::fireIsReversed() const {
    return LastNonMouseInputType == InputType::Keyboard ? reverseFireKey : reverseFireGamepadButton;
}

// The mouse is exempt, whatever the setting says. fireIsReversed() gives the bare setting even
// while the mouse is in use.
bool ControllerSupportManager::isReversed() const {
    return LastInputType != InputType::MouseOrTouch && fireIsReversed();
}

// Reversed, the two edges change places: letting go of the control begins the shooting, so a
// release counts as the press.
bool ControllerSupportManager::fireWasPressed() const {
    return isReversed() ? PlayerActions->Fire.wasReleased : PlayerActions->Fire.wasPressed;
}
// Reversed with Fire untouched, false != true gives true and the ship fires; while it is held,
// true != true gives false.
bool ControllerSupportManager::fireIsPressed() const { return PlayerActions->Fire.isHeld() != isReversed(); }
bool ControllerSupportManager::fireWasReleased() const {
    return isReversed() ? PlayerActions->Fire.wasPressed : PlayerActions->Fire.wasReleased;
}

void ControllerSupportManager::SetFireButtonMode(bool reversed) {
    reverseFireGamepadButton = reverseFireKey = reversed;
    preferences().setInt("ReverseFire", reversed ? 1 : 0);
}

// --- Menus

InputType ControllerSupportManager::family() {
    const Ref<ControllerSupportManager> manager = instance();
    return manager ? manager->LastInputType : InputType::MouseOrTouch;
}

bool ControllerSupportManager::hasLostController() const {
    // `LastInputType` would still name it in the frame in which a key begins a flight.
    return PlayerActions->lastDevice() == InputDevice::controller && Input::controllerIsLost();
}

// flightEndTime_ begins at -1000, so menus respond before any flight has ended: at time 0 the
// difference is 1000, far above 0.8.
bool ControllerSupportManager::worksInMenus() const {
    return !deviceIsTouched() && Time::real - flightEndTime_ > kLettingGo;
}

bool ControllerSupportManager::movesFocus() const { return LastInputType != InputType::MouseOrTouch && worksInMenus(); }

bool ControllerSupportManager::submitsUnframed() const {
    return LastInputType == InputType::MouseOrTouch && PlayerActions->UISubmit.wasPressed && worksInMenus();
}

MoveDirection ControllerSupportManager::currentNavDirection() {
    // The exchange notes the frame and tells whether it is new. Later callers in that frame get
    // the stored direction.
    if (std::exchange(lastNavCheckFrame, Time::frame) != Time::frame) _currentNavDirection = navDirection();
    return _currentNavDirection;
}

// The stronger axis wins if it exceeds 0.5: (0.6, -0.8) gives down. Both comparisons are strict,
// so an exact diagonal such as (0.7, 0.7) gives none.
MoveDirection ControllerSupportManager::navDirection() const {
    Vector2 way = PlayerActions->UINavigate.value();
    // The right stick helps to move the focus, unless a scroll panel is active and needs it for
    // itself.
    if (!PanelUINavigation::scrollPanelActive()) way = way + PlayerActions->Scroll.value();
    // 0.25 is 0.5 squared. When the navigation keys give less than that, the player's own flying
    // keys steer the menu instead.
    if (LastInputType == InputType::Keyboard && way.squaredLength() < 0.25f) way = PlayerActions->Fly.value();
    const float x = std::fabs(way.x), y = std::fabs(way.y);
    if (y > 0.5f && y > x) return way.y > 0 ? MoveDirection::up : MoveDirection::down;
    if (x > 0.5f && x > y) return way.x > 0 ? MoveDirection::right : MoveDirection::left;
    return MoveDirection::none;
}

namespace {
/// Also by a tap that was over before the frame.
bool anyIsUsed(std::initializer_list<const InputAction*> actions) {
    return std::ranges::any_of(actions, [](const InputAction* each) { return each->isHeld() || each->wasPressed; });
}
}  // namespace

bool ControllerSupportManager::discreteFly() const {
    const InputModuleActions& a = *PlayerActions;
    return anyIsUsed({&a.FlyDiscreteLeft, &a.FlyDiscreteRight, &a.FlyDiscreteUp, &a.FlyDiscreteDown});
}

bool ControllerSupportManager::discreteUINav() const {
    const InputModuleActions& a = *PlayerActions;
    return anyIsUsed({&a.UIDiscreteLeft, &a.UIDiscreteRight, &a.UIDiscreteUp, &a.UIDiscreteDown});
}

bool ControllerSupportManager::usingScrollWheel() const {
    return Time::now < lastScrollWheelEventTime + double(scrollWheelEventInterval);
}

// --- Who is in use

void ControllerSupportManager::observeInputType(Component& owner, std::function<void(InputType)> action) {
    inputTypeChanged_.push_back({owner, std::move(action)});
}

// Removes every entry of this owner, also when it has registered more than once.
void ControllerSupportManager::forgetInputType(Component& owner) {
    std::erase_if(inputTypeChanged_, [&](const Observer& each) { return each.owner == &owner; });
}

Routine ControllerSupportManager::watch() {
    for (;;) {
        // The last check begins at -1000, so the first pass already looks for controllers instead
        // of waiting five seconds.
        if (Time::real - lastControllerCheckTime >= kControllerCheck) {
            lastControllerCheckTime = Time::real;
            ControllerIsPluggedIn =
                std::ranges::any_of(Input::controllers(), [](const auto& each) { return isGamePad(*each); });
        }
        noticeFamily();
        if (Input::wheel().y != 0) lastScrollWheelEventTime = Time::now;
        // Written only while there is a movement, so the flag still describes the last one after
        // the stick or key is let go.
        if (PlayerActions->Fly.value() != Vector2()) lastFlyWasDiscrete = discreteFly();
        if (PlayerActions->UINavigate.value() != Vector2()) lastUINavWasDiscrete = discreteUINav();
        co_await endOfFrame();
        // Stored at the end of the frame, so that during the next one navDirectionChanged()
        // compares with the frame before. Stored earlier, it would hide the change from those who
        // ask later in the same frame.
        lastNavDirection = currentNavDirection();
        co_await nextFrame();
    }
}

void ControllerSupportManager::noticeFamily() {
    InputType family = InputType::MouseOrTouch;
    if (PlayerActions->lastDevice() == InputDevice::keyboard) family = InputType::Keyboard;
    if (PlayerActions->lastDevice() == InputDevice::controller) family = InputType::Controller;
    if (InputModule) {
        const bool pointing = family == InputType::MouseOrTouch;
        // allowsPointer still holds the state of the last pass, so the selection is cleared once,
        // on the change from mouse to keys. Clearing it on every pass would take away the focus
        // that the keys have just moved.
        if (!pointing && InputModule->allowsPointer) InputModule->clearSelection();
        InputModule->allowsPointer = pointing;
    }
    if (family != LastInputType) {
        std::erase_if(inputTypeChanged_, [](const Observer& each) { return !each.owner; });
        // Goes through a copy, because an action may add or remove observers, which would
        // invalidate the iteration over the list itself.
        for (const Observer& observer : std::vector(inputTypeChanged_)) observer.action(family);
    }
    LastInputType = family;
    // The mouse leaves this as it is, so fireIsReversed() still goes by the keys or controller
    // used before.
    if (family != InputType::MouseOrTouch) LastNonMouseInputType = family;
    const std::uint64_t tick = PlayerActions->lastInputTick();
    const bool escapes = Input::key(Key::Escape).wasPressed;  // it is none of the player's actions
    // The exchange stands first so that it runs every time. Behind the other conditions it could
    // be skipped, and old input would count as new in the next frame.
    if (std::exchange(prevInputTick, tick) < tick || escapes || !Input::touches().empty()) AttractMode::Stop();
}

}  // namespace game
