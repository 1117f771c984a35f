/*
 * Sets up the bindings of all actions and lets the player replace five of the keys. The
 * constructor reads the stored choices before it binds, because several actions share the same
 * chosen key. RebindKey() then listens for input: isAcceptable() judges what was found, and
 * keyWasAdded() remembers, stores and reports an accepted key. CancelRebind() ends the listening
 * and tells the one who asked.
 */
#include "ui/input/InputModuleActions.h"

#include "engine/core/Log.h"
#include "engine/data/Preferences.h"
#include "foundation/AnimationHelper.h"
#include "foundation/debug/ZDebug.h"
#include "ui/input/ControllerSupportManager.h"

namespace game {

namespace {

void bindAll(InputAction& action, std::initializer_list<Binding> bindings) {
    for (const Binding& binding : bindings) action.bind(binding);
}

// "Fly Up" is stored under "Fly Up_key", so renaming an action loses the player's choice.
std::string preferenceOf(const InputAction& action) { return action.name + "_key"; }

}  // namespace

std::unique_ptr<InputModuleActions> InputModuleActions::CreateWithDefaultBindings() {
    return std::make_unique<InputModuleActions>();
}

InputModuleActions::InputModuleActions() {
    currentKeys = {{&FlyUp, Key::UpArrow},
                   {&FlyDown, Key::DownArrow},
                   {&FlyLeft, Key::LeftArrow},
                   {&FlyRight, Key::RightArrow},
                   {&Fire, Key::Space}};
    for (auto& [action, key] : currentKeys) {
        // A text that is no key's name becomes 0, which the next line refuses, so the default from
        // above stays.
        const int stored = enumNames(key).value(preferences().getText(preferenceOf(*action))).value_or(0);
        if (stored > 0 && stored < kKeys) key = Key(stored);  // any number passes for a name
    }

    using enum Control;
    bindAll(UISubmit, {action1, Key::Return, Key::Space});
    bindAll(UICancel, {action2});
    bindAll(UISpecial, {action3, Key::Tab});
    bindAll(Menu, {start});
    bindAll(ShowInfo, {action4, Key::I});
    // Flying takes the player's keys, while the menu actions below name the arrows outright.
    // Whoever moves "Fly Up" to another key can still steer menus with the arrows.
    bindAll(FlyUp, {leftStickUp, padUp, currentKeys[&FlyUp]});
    bindAll(FlyDown, {leftStickDown, padDown, currentKeys[&FlyDown]});
    bindAll(FlyLeft, {leftStickLeft, padLeft, currentKeys[&FlyLeft]});
    bindAll(FlyRight, {leftStickRight, padRight, currentKeys[&FlyRight]});
    bindAll(FlyAnalogLeft, {leftStickLeft, rightStickLeft});
    bindAll(FlyAnalogRight, {leftStickRight, rightStickRight});
    bindAll(FlyDiscreteUp, {padUp, currentKeys[&FlyUp]});
    bindAll(FlyDiscreteDown, {padDown, currentKeys[&FlyDown]});
    bindAll(FlyDiscreteLeft, {padLeft, currentKeys[&FlyLeft]});
    bindAll(FlyDiscreteRight, {padRight, currentKeys[&FlyRight]});
    bindAll(UINavigateUp, {leftStickUp, padUp, Key::UpArrow});
    bindAll(UINavigateDown, {leftStickDown, padDown, Key::DownArrow});
    bindAll(UINavigateLeft, {leftStickLeft, padLeft, Key::LeftArrow});
    bindAll(UINavigateRight, {leftStickRight, padRight, Key::RightArrow});
    bindAll(UIAnalogLeft, {leftStickLeft});
    bindAll(UIAnalogRight, {leftStickRight});
    bindAll(UIDiscreteUp, {padUp, Key::UpArrow});
    bindAll(UIDiscreteDown, {padDown, Key::DownArrow});
    bindAll(UIDiscreteLeft, {padLeft, Key::LeftArrow});
    bindAll(UIDiscreteRight, {padRight, Key::RightArrow});
    bindAll(ScrollUp, {rightStickUp});
    bindAll(ScrollDown, {rightStickDown});
    bindAll(ScrollLeft, {rightStickLeft});
    bindAll(ScrollRight, {rightStickRight});
    bindAll(PrevSection, {leftBumper, leftTrigger, Key::LeftBracket});
    bindAll(NextSection, {rightBumper, rightTrigger, Key::RightBracket});
    // Nearly every button fires, and action1 and action2 also submit and cancel. One press can
    // therefore mean something to the flight and to a menu at once.
    bindAll(Fire, {action1, action2, action3, action4, leftBumper, leftTrigger, rightBumper, rightTrigger,
                   currentKeys[&Fire]});
    bindAll(MouseUp, {MouseMotion::up});
    bindAll(MouseDown, {MouseMotion::down});
    bindAll(MouseLeft, {MouseMotion::left});
    bindAll(MouseRight, {MouseMotion::right});

    // These callbacks hold the address of this object, so it must not be copied or moved to
    // another place once they are set.
    bindingFound = [this](InputAction& action, const Binding& binding) { return isAcceptable(action, binding); };
    bindingAdded = [this](InputAction& action, const Binding& binding) { keyWasAdded(action, binding); };
    bindingRejected = [](InputAction&, const Binding&, const std::string& reason) {
        engine::log::info("[CONTROLLER SUPPORT] Binding rejected... " + reason);
    };
}

// The action must be one of the five in currentKeys, since at() throws for any other. Both
// callbacks replace those of an earlier call before the listening begins.
void InputModuleActions::RebindKey(Action& action, std::function<void(Key)> result, std::function<void()> cancel) {
    keyRebindCallback = std::move(result);
    cancelRebindCallback = std::move(cancel);
    listenFor(action, Binding(currentKeys.at(&action)));
}

// The callback is kept afterwards, so a call while nothing is awaited would run the last one
// again. Callers have to know that they are waiting.
void InputModuleActions::CancelRebind() {
    stopListening();
    if (cancelRebindCallback) cancelRebindCallback();
}

bool InputModuleActions::isAcceptable(Action& action, const Binding& binding) {
    const Key* key = std::get_if<Key>(&binding);
    // get_if gives null for whatever is not a key, such as a button or a stick.
    if (!key || *key == Key::Escape) {
        ZDebug::Log("[CONTROLLER SUPPORT] Cancelling rebinding on: ", action.name);
        CancelRebind();
        return false;
    }
    // The action's own key is passed over. With Fire on Space, Space is refused for "Fly Up" but
    // accepted again for Fire. A refusal, unlike a cancel, doesn't stop the listening or run a
    // callback.
    for (const auto& [other, taken] : currentKeys)
        if (other != &action && taken == *key) {
            ZDebug::Log("[CONTROLLER SUPPORT] Rejecting rebinding on: ", action.name, " because key is already used");
            return false;
        }
    ZDebug::Log("[CONTROLLER SUPPORT] Binding found for ", action.name, " with key: ", engine::nameOf(binding));
    return true;
}

void InputModuleActions::keyWasAdded(Action& action, const Binding& binding) {
    // std::get throws if the binding is not a key; isAcceptable() has turned those away before.
    const Key key = std::get<Key>(binding);
    engine::log::info("[CONTROLLER SUPPORT] Binding added... " + deviceNameOf(binding) + ": " +
                      engine::nameOf(binding));
    // The map is brought up to date before the callback, so whoever is told of the key already
    // finds it there.
    currentKeys[&action] = key;
    preferences().setText(preferenceOf(action), engine::nameOf(key));
    if (keyRebindCallback) keyRebindCallback(key);
    const Ref<ControllerSupportManager> manager = ControllerSupportManager::instance();
    AnimationHelper::playOnNextFrame(manager, [this, manager, &action] {
        // By then disabled() may have destroyed this set. Comparing the address touches no member,
        // so it has to come before anything that does.
        if (manager->PlayerActions.get() != this) return;  // gone in the meantime
        stopListening();
        std::string text = "[CONTROLLER SUPPORT] Resulting bindings for key: " + action.name;
        for (const Binding& each : action.bindings) text += "\n" + engine::nameOf(each);
        ZDebug::Log(text);
    });
}

// These keys come on top of the existing bindings. They are not entered in currentKeys or stored,
// so they never appear as the player's choice. One key both fires and submits.
void InputModuleActions::AddKioArcadeKeys(const ControllerSupportManager& manager) {
    ZDebug::Log("Adding KIO arcade keys");
    Fire.bind(manager.arcadeFireKey);
    UISubmit.bind(manager.arcadeFireKey);
    FlyUp.bind(manager.arcadeUpKey);
    FlyDown.bind(manager.arcadeDownKey);
    FlyLeft.bind(manager.arcadeLeftKey);
    FlyRight.bind(manager.arcadeRightKey);
}

}  // namespace game
