/*
 * Checks how keys, mouse and controller become fire, directions and the device in use. The fixture
 * plugs in one controller, and its helpers feed an event and run a frame at once, because presses
 * and releases are seen from one frame to the next. Tests of stored keys switch the manager off
 * and on again, which makes it read its bindings anew as after a start.
 */
#include "ui/input/ControllerSupportManager.h"

#include "TestScene.h"
#include "engine/data/Preferences.h"
#include "engine/input/Input.h"
#include "foundation/AnimationHelper.h"

namespace game {
namespace {

struct ControllerSupportManagerTest : testing::Test {
    ControllerSupportManagerTest() {
        scene.add<AnimationHelper>();
        controls = scene.add<ControllerSupportManager>();
        Input::feed(ControllerPlugged{1, ControllerModel::XboxOne, "Pad"});
        scene.frames(2);
    }
    void feed(InputEvent event) {
        Input::feed(std::move(event));
        scene.frames();
    }
    // Puts the three fire states into one text, so that a wrong combination shows up in a single
    // comparison. The first two words bring their own blank, hence "pressed held " with one at the
    // end.
    std::string fire() const {
        return std::string(controls->fireWasPressed() ? "pressed " : "") + (controls->fireIsPressed() ? "held " : "") +
               (controls->fireWasReleased() ? "released" : "");
    }
    // Speaks for controller 1, the one that the constructor has plugged in.
    void stick(Vector2 way) { feed(StickMoved{1, Control::leftStickUp, way}); }

    TestScene scene;
    ControllerSupportManager* controls;
};

// With reversed fire the idle key counts as held, pressing it gives "released", and letting go
// gives "pressed held ". Once the mouse moves, the reversal has no effect on firing, though the
// setting itself stays on.
TEST_F(ControllerSupportManagerTest, ReversedFireIsOnUntilItIsPressed) {
    feed(KeyMoved{Key::Space, true});
    EXPECT_EQ(fire(), "pressed held ");
    feed(KeyMoved{Key::Space, false});
    EXPECT_EQ(fire(), "released");
    controls->SetFireButtonMode(true);
    scene.frames();
    EXPECT_EQ(fire(), "held ");
    feed(KeyMoved{Key::Space, true});
    EXPECT_EQ(fire(), "released");
    feed(KeyMoved{Key::Space, false});
    EXPECT_EQ(fire(), "pressed held ");
    feed(MouseMoved{{5, 5}, {5, 5}});  // the mouse is never reversed
    scene.frames();
    EXPECT_EQ(fire(), "");
    EXPECT_TRUE(controls->fireIsReversed()) << "the options show it all the same";
}

TEST_F(ControllerSupportManagerTest, TellsWhoIsInUse) {
    std::string changes;
    // The observer is called before LastInputType changes, so it can write down the old type and
    // the new one.
    controls->observeInputType(
        *controls, [&](InputType type) { changes += nameOf(controls->LastInputType) + ">" + nameOf(type) + " "; });
    feed(KeyMoved{Key::LeftArrow, true});
    stick({1, 0});
    // Letting go of the key and centring the stick are no use of a device: neither may add a
    // change to the list.
    feed(KeyMoved{Key::LeftArrow, false});
    stick({});
    feed(MouseMoved{{9, 9}, {4, 4}});
    scene.frames(3);
    EXPECT_EQ(changes, "MouseOrTouch>Keyboard Keyboard>Controller Controller>MouseOrTouch ");
    EXPECT_EQ(controls->LastNonMouseInputType, InputType::Controller);
}

TEST_F(ControllerSupportManagerTest, AWornStickThatTremblesLeavesTheMouseInUse) {
    feed(MouseMoved{{9, 9}, {4, 4}});
    const auto before = controls->PlayerActions->lastInputTick();
    for (int frame = 0; frame < 60; ++frame) {
        // Swings between 0.21 and 0.25, which is movement but too slight to count as input.
        // Neither the device in use nor the tick of the last input may change in 60 frames.
        stick({frame % 2 ? 0.21f : 0.25f, 0});
        EXPECT_EQ(controls->LastInputType, InputType::MouseOrTouch);
    }
    EXPECT_EQ(controls->PlayerActions->lastInputTick(), before) << "or no exhibition would ever play itself";
}

TEST_F(ControllerSupportManagerTest, AStickLeadsInItsMainDirection) {
    using enum MoveDirection;
    // One axis has to lead clearly: 0.7 against 0.45 goes right, while 0.8 on both gives none. It
    // has to be strong enough as well, since 0.3 alone gives none.
    const struct {
        Vector2 way;
        MoveDirection direction;
    } rows[] = {
        {{0.7f, 0.45f}, right}, {{-1, 0.2f}, left},   {{0.1f, 0.9f}, up},
        {{0.3f, -0.9f}, down},  {{0.8f, 0.8f}, none}, {{0.3f, 0}, none},
    };
    for (const auto& [way, direction] : rows) {
        // Back to the centre first, so that each row is judged without the direction of the row
        // before.
        stick({});
        scene.frames(2);
        stick(way);
        EXPECT_EQ(controls->currentNavDirection(), direction) << way.x;
    }
}

TEST_F(ControllerSupportManagerTest, AKeyHasOnlyOneOfTheFiveActions) {
    std::string result;
    InputModuleActions& actions = *controls->PlayerActions;
    const auto rebind = [&] {
        actions.RebindKey(
            actions.FlyLeft, [&](Key key) { result += nameOf(key) + " "; }, [&] { result += "cancelled "; });
    };
    // Space already belongs to firing, so it is refused and the listening goes on until A is
    // taken. The second attempt ends with Escape, which leaves A in place.
    rebind();
    feed(KeyMoved{Key::Space, true});  // fires
    EXPECT_TRUE(actions.isListening());
    feed(KeyMoved{Key::A, true});
    scene.frames(2);
    EXPECT_FALSE(actions.isListening());
    rebind();
    feed(KeyMoved{Key::Escape, true});
    EXPECT_FALSE(actions.isListening());
    EXPECT_EQ(result, "A cancelled ");

    controls->setEnabled(false);
    scene.frames(2);
    controls->setEnabled(true);  // as after a new start
    // Rebinding FlyLeft takes its discrete twin along and removes the arrow from it, but the arrow
    // still moves through menus. The actions are fetched from the manager again, not through the
    // reference taken before the restart.
    EXPECT_TRUE(controls->PlayerActions->FlyLeft.isBoundTo(Key::A));
    EXPECT_TRUE(controls->PlayerActions->FlyDiscreteLeft.isBoundTo(Key::A));
    EXPECT_FALSE(controls->PlayerActions->FlyLeft.isBoundTo(Key::LeftArrow));
    EXPECT_TRUE(controls->PlayerActions->UINavigateLeft.isBoundTo(Key::LeftArrow));
}

// All three report the same model, so only the name can tell them apart, in capitals or not. The
// pad alone accounts for the first result; once it is unplugged, the other two must not count.
TEST_F(ControllerSupportManagerTest, KeyboardsAndMiceAreNoControllers) {
    feed(ControllerPlugged{2, ControllerModel::XboxOne, "Gaming KEYBOARD"});
    feed(ControllerPlugged{3, ControllerModel::XboxOne, "Mouse with ten buttons"});
    // Two frames of five seconds each, so ten seconds go by before the result is read.
    scene.frames(2, 5);
    EXPECT_TRUE(controls->ControllerIsPluggedIn);
    feed(ControllerUnplugged{1});
    scene.frames(2, 5);
    EXPECT_FALSE(controls->ControllerIsPluggedIn);
}

TEST_F(ControllerSupportManagerTest, AStoredKeyThatIsNoneLeavesTheUsualOne) {
    // A number too large, a negative one, the word for no key and a word that names none. Each is
    // stored before the manager is enabled again, and Space has to fire all the same.
    for (const char* stored : {"999999999", "-1", "None", "Spice"}) {
        preferences().setText("Fire_key", stored);
        controls->setEnabled(false);
        controls->setEnabled(true);
        feed(KeyMoved{Key::Space, true});
        EXPECT_TRUE(controls->fireIsPressed()) << stored;
        // Let go, so that the next round starts with the key up.
        feed(KeyMoved{Key::Space, false});
    }
}

}  // namespace
}  // namespace game
