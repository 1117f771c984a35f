/*
 * Checks how keys, sticks, mouse and touch become actions, how four actions become a direction,
 * and how a player rebinds one. The tests feed events to the shared Input, run a frame and then
 * read the state of a small set of actions; without the frame the events would not show yet.
 * Rebinding runs through three callbacks that write what they hear into one string, which makes
 * their order testable too.
 */
#include "engine/input/ActionSet.h"

#include "TestScene.h"
#include "engine/input/Input.h"

namespace engine {
namespace {

struct Flight : ActionSet {
    InputAction fire{*this, "Fire", {Key::Space, Control::action1}};
    InputAction left{*this, "Left", {Key::LeftArrow, Control::leftStickLeft}};
    InputAction right{*this, "Right", {Key::RightArrow, Control::leftStickRight}};
    InputAction down{*this, "Down", {Key::DownArrow, Control::leftStickDown}};
    InputAction up{*this, "Up", {Key::UpArrow, Control::leftStickUp}};
    InputAction look{*this, "Look", {MouseMotion::right}};
    // Declared after the four actions it is made of, because members are constructed in the order
    // of their declaration. It takes them as left, right, down, up.
    TwoAxisAction fly{left, right, down, up};
};

void press(Key key) { Input::feed(KeyMoved{key, true}); }
void release(Key key) { Input::feed(KeyMoved{key, false}); }

TEST(ActionSet, SeveralControlsMakeOneAction) {
    TestScene scene;
    Flight flight;
    Input::feed(ControllerPlugged{0, ControllerModel::Unknown, "Pad"});
    // Each call runs one frame before it reads, so the calls below are consecutive frames and the
    // last one can show that "released" lasts a single frame.
    const auto fire = [&] {
        scene.frames();
        return std::string(flight.fire.wasPressed ? "pressed " : "") + (flight.fire.isHeld() ? "held " : "") +
               (flight.fire.wasReleased ? "released" : "");
    };
    press(Key::Space);
    EXPECT_EQ(fire(), "pressed held ");
    Input::feed(ControlMoved{0, Control::action1, 1});
    EXPECT_EQ(fire(), "held ") << "a second control is no second press";
    release(Key::Space);
    EXPECT_EQ(fire(), "held ");
    Input::feed(ControlMoved{0, Control::action1, 0});
    EXPECT_EQ(fire(), "released");
    press(Key::Space), release(Key::Space);
    // Both events fall between two frames. The action reports the press and the release together
    // and is not held.
    EXPECT_EQ(fire(), "pressed released") << "too quick for a frame";
    EXPECT_EQ(fire(), "");
}

TEST(ActionSet, FourActionsMakeADirection) {
    TestScene scene;
    Flight flight;
    Input::feed(ControllerPlugged{0, ControllerModel::Unknown, "Pad"});
    // The event names a stick by its up direction and carries both axes: x = -1 is fully left.
    Input::feed(StickMoved{0, Control::leftStickUp, {-1, 0}});
    press(Key::DownArrow);
    scene.frames();
    // Stick and key work together: left from the stick and down from the key give (-1, -1). The
    // right arrow then adds 1 to x and cancels the stick, leaving 0.
    EXPECT_EQ(flight.fly.value(), Vector2(-1, -1));
    press(Key::RightArrow);
    scene.frames();
    EXPECT_EQ(flight.fly.value(), Vector2(0, -1));
    release(Key::DownArrow), release(Key::RightArrow);
    Input::feed(StickMoved{0, Control::leftStickUp, {0, 0}});
    scene.frames();
    press(Key::UpArrow), release(Key::UpArrow);
    scene.frames();
    EXPECT_EQ(flight.fly.value(), Vector2(0, 1)) << "too quick for a frame";
    scene.frames();
    EXPECT_EQ(flight.fly.value(), Vector2());
}

TEST(ActionSet, AWornStickPullsOnlyAtThoseWhoHoldIt) {
    TestScene scene;
    Flight flight;
    Input::feed(ControllerPlugged{0, ControllerModel::Unknown, "Pad"});
    const auto push = [&](float far) {
        Input::feed(StickMoved{0, Control::leftStickUp, {far, 0}});
        scene.frames();
        return flight.fly.value().x;
    };
    // With a key held, the keyboard is the device in use. A stick at 0.3 could be mere wear and
    // adds nothing until a push to 0.9 shows that a hand is on it; after that the same 0.3 counts.
    press(Key::UpArrow);
    EXPECT_EQ(push(0.3f), 0);
    EXPECT_GT(push(0.9f), 0.5f);
    EXPECT_GT(push(0.3f), 0.1f);
}

TEST(ActionSet, KnowsWhichDeviceWasUsedLast) {
    TestScene scene;
    Flight flight;
    Input::feed(ControllerPlugged{0, ControllerModel::Unknown, "Pad"});
    const struct {
        const char* name;
        InputEvent event;
        InputDevice device;
        bool ticks;
    } rows[] = {
        {"a key without an action", KeyMoved{Key::Q, true}, InputDevice::none, false},
        {"a key", KeyMoved{Key::UpArrow, true}, InputDevice::keyboard, true},
        {"the mouse", MouseMoved{{5, 5}, {5, 0}}, InputDevice::mouse, true},
        {"the key, which is still held", TextTyped{}, InputDevice::keyboard, false},
        {"a stick that trembles at rest", StickMoved{0, Control::leftStickUp, {0.1f, 0}}, InputDevice::keyboard, false},
        {"a worn one beside its rest", StickMoved{0, Control::leftStickUp, {0.3f, 0}}, InputDevice::keyboard, false},
        {"a stick", StickMoved{0, Control::leftStickUp, {0.9f, 0}}, InputDevice::controller, true},
        {"a touch", Touched{1, TouchPhase::began, {}}, InputDevice::finger, false},
    };
    // The rows build on each other and can't be reordered. The up arrow from the second row is
    // never released, so the device returns to the keyboard once the mouse lies still and stays
    // there while the stick moves too little. A touch changes the device but not the tick.
    for (const auto& row : rows) {
        const auto before = flight.lastInputTick();
        Input::feed(row.event);
        scene.frames();
        EXPECT_EQ(nameOf(flight.lastDevice()), nameOf(row.device)) << row.name;
        EXPECT_EQ(flight.lastInputTick() > before, row.ticks) << row.name;
    }
}

TEST(ActionSet, ANewKeyTakesThePlaceOfTheOld) {
    TestScene scene;
    Flight flight;
    std::string heard;
    // The returned value decides whether the found binding is taken. Escape also ends the
    // listening from inside the callback, while UpArrow is refused and the listening goes on.
    flight.bindingFound = [&](InputAction&, const Binding& binding) {
        heard += "found " + nameOf(binding) + ", ";
        if (binding == Binding(Key::Escape)) flight.stopListening();
        return binding != Binding(Key::Escape) && binding != Binding(Key::UpArrow);
    };
    flight.bindingAdded = [&](InputAction& action, const Binding& binding) {
        heard += action.name + " by " + deviceNameOf(binding) + ": " + nameOf(binding) + ", ";
    };
    flight.bindingRejected = [&](InputAction&, const Binding&, const std::string& reason) { heard += reason + ", "; };
    const auto tap = [&](Key key) {
        press(key);
        scene.frames();
        release(key);
        scene.frames();
        // Hands over what was heard and empties the string, so each tap reports just its own
        // callbacks.
        return std::exchange(heard, "");
    };

    press(Key::Space);
    scene.frames();
    // The second argument names the binding to be replaced. Space is already down at this point
    // and must not be taken for the answer: had it been found, it would appear in the string of
    // the first tap.
    flight.listenFor(flight.fire, Key::Space);
    scene.frames();
    EXPECT_FALSE(flight.fire.isHeld()) << "nothing is set off while it waits";
    release(Key::Space);
    scene.frames();
    EXPECT_EQ(tap(Key::UpArrow), "found UpArrow, ") << "refused";
    EXPECT_TRUE(flight.isListening());
    EXPECT_EQ(tap(Key::Q), "found Q, Fire by Keyboard: Q, ");
    flight.stopListening();
    // Q stands where Space stood, and the controller's binding beside it is untouched.
    EXPECT_EQ(flight.fire.bindings, (std::vector<Binding>{Key::Q, Control::action1}));
    press(Key::Q);
    scene.frames();
    EXPECT_TRUE(flight.fire.wasPressed);

    flight.listenFor(flight.left, Key::LeftArrow);
    EXPECT_EQ(tap(Key::Escape), "found Escape, ") << "cancelled";
    EXPECT_FALSE(flight.isListening());
    EXPECT_TRUE(flight.left.isBoundTo(Key::LeftArrow));

    // Binding directly calls none of the callbacks, as the next tap's string shows.
    flight.fire.bind(Key::P);
    flight.listenFor(flight.fire, Key::Q);
    EXPECT_EQ(tap(Key::P), "found P, the action has it already, ");
    // The rejected key changes nothing: Q, which was to be replaced, is kept, and P is there once.
    EXPECT_EQ(flight.fire.bindings, (std::vector<Binding>{Key::Q, Control::action1, Key::P}));
}

}  // namespace
}  // namespace engine
