/*
 * Feeds events straight to Input, without any device, and checks what each frame then shows of
 * keys, mouse, fingers and controllers. Events gather until scene.frames() runs; presses,
 * releases, motion and typed text belong to that one frame, while held keys and plugged
 * controllers last until an event ends them. The last tests write such a run to a text file, play
 * it back and check the messages for files that can't be read.
 */
#include "engine/input/Input.h"

#include <fstream>

#include "TestScene.h"
#include "engine/core/Text.h"
#include "engine/input/ActionSet.h"

namespace engine {
namespace {

TEST(Input, EachFrameShowsWhatHappenedSinceTheLast) {
    TestScene scene;
    Input::feed(KeyMoved{Key::A, true});
    EXPECT_FALSE(Input::key(Key::A).isHeld()) << "only from the next frame on";
    scene.frames();
    EXPECT_TRUE(Input::key(Key::A).isHeld() && Input::key(Key::A).wasPressed && Input::anyKeyWasPressed());
    scene.frames();
    EXPECT_TRUE(Input::key(Key::A).isHeld() && !Input::key(Key::A).wasPressed);
    Input::feed(KeyMoved{Key::A, false});
    Input::feed(KeyMoved{Key::B, true});
    Input::feed(KeyMoved{Key::B, false});
    scene.frames();
    // The release shows for the frame it happened in, when the key no longer counts as held.
    EXPECT_TRUE(Input::key(Key::A).wasReleased && !Input::key(Key::A).isHeld());
    EXPECT_TRUE(Input::key(Key::B).wasPressed && Input::key(Key::B).wasReleased) << "a tap between two frames";
}

TEST(Input, TheMouseActsAsAFinger) {
    TestScene scene;
    Input::feed(MouseMoved{{100, 50}, {3, 4}});
    Input::feed(MouseMoved{{110, 50}, {10, 0}});
    Input::feed(MousePressed{MouseButton::left, true});
    Input::feed(WheelTurned{{0, -1}});
    scene.frames();
    // Motions within a frame add up, (3, 4) + (10, 0) = (13, 4), while the position is the latest
    // one. The press came after both moves, so the finger begins at (110, 50).
    EXPECT_EQ(Input::mouseMotion(), Vector2(13, 4));
    EXPECT_EQ(Input::wheel(), Vector2(0, -1));
    ASSERT_EQ(Input::touches().size(), 1u);
    EXPECT_EQ(Input::touches()[0].phase, TouchPhase::began);
    EXPECT_EQ(Input::touches()[0].position, Vector2(110, 50));

    Input::feed(MouseMoved{{120, 60}, {10, 10}});
    scene.frames();
    EXPECT_EQ(Input::touches()[0].motion, Vector2(10, 10));
    // The wheel was not turned since the last frame, so it is back at zero rather than keeping its
    // old value.
    EXPECT_EQ(Input::wheel(), Vector2());
    Input::feed(MousePressed{MouseButton::left, false});
    scene.frames();
    // The ended finger is listed for one more frame and then removed.
    EXPECT_EQ(Input::touches()[0].phase, TouchPhase::ended);
    scene.frames();
    EXPECT_TRUE(Input::touches().empty());
}

TEST(Input, FingersComeAndGo) {
    TestScene scene;
    Input::feed(Touched{7, TouchPhase::began, {10, 10}});
    // Fed before any frame has seen the beginning. The end is held back by a frame, so that code
    // looking for either phase finds it.
    Input::feed(Touched{7, TouchPhase::ended, {10, 10}});
    scene.frames();
    ASSERT_EQ(Input::touches().size(), 1u);
    EXPECT_EQ(Input::touches()[0].phase, TouchPhase::began) << "a quick tap is seen for two frames";
    // Finger 8 comes down two units from where finger 7 just tapped and counts as a second tap.
    // Finger 9 is 290 away and starts again at one. Finger 7 is still first in the list with its
    // delayed end.
    Input::feed(Touched{8, TouchPhase::began, {12, 10}});
    Input::feed(Touched{9, TouchPhase::began, {300, 10}});
    scene.frames();
    ASSERT_EQ(Input::touches().size(), 3u);
    EXPECT_EQ(Input::touches()[0].phase, TouchPhase::ended);
    EXPECT_EQ(Input::touches()[1].taps, 2);
    EXPECT_EQ(Input::touches()[2].taps, 1);
    scene.frames();
    // Finger 7 is gone, so the first entry is now finger 8, which has not moved.
    EXPECT_EQ(Input::touches()[0].phase, TouchPhase::stationary);

    Input::feed(Touched{8, TouchPhase::cancelled, {12, 10}});
    Input::feed(Touched{9, TouchPhase::ended, {300, 10}});
    // One frame shows the ends of both fingers, the next clears them, so that the single-touch
    // part starts with none.
    scene.frames(2);
    Input::setMultiTouch(false);
    Input::feed(Touched{1, TouchPhase::began, {50, 60}});
    Input::feed(Touched{2, TouchPhase::began, {70, 60}});
    scene.frames();
    // With multi-touch off, the second finger is left out altogether while the first is down.
    ASSERT_EQ(Input::touches().size(), 1u);
    EXPECT_EQ(Input::mousePosition(), Vector2(50, 60)) << "the first finger moves the mouse";
    EXPECT_TRUE(Input::mouseButton(MouseButton::left).wasPressed);
}

TEST(Input, FingersAreLiftedWhileThePlayerIsElsewhere) {
    TestScene scene;
    Input::setMultiTouch(false);
    // The second round uses the same finger number, to show that a cancelled finger leaves nothing
    // behind that would block the next.
    for (int time = 0; time < 2; ++time) {
        SCOPED_TRACE(time);
        Input::feed(Touched{1, TouchPhase::began, {50, 60}});
        scene.frames();
        EXPECT_TRUE(Input::mouseButton(MouseButton::left).isHeld());
        // No lifting of the finger is fed. Losing the player's attention must by itself cancel the
        // touch and let go of the mouse button.
        Input::feed(AttentionMoved{Attention::elsewhere});
        scene.frames();
        ASSERT_EQ(Input::touches().size(), 1u);
        EXPECT_EQ(Input::touches()[0].phase, TouchPhase::cancelled);
        EXPECT_FALSE(Input::mouseButton(MouseButton::left).isHeld());
        Input::feed(AttentionMoved{Attention::here});
        scene.frames();
        EXPECT_TRUE(Input::touches().empty());
    }
}

TEST(Input, ControllersAreKnownWhilePluggedIn) {
    TestScene scene;
    Input::feed(ControlMoved{3, Control::action1, 1});  // from one that nobody plugged in
    Input::feed(ControllerPlugged{4, ControllerModel::PlayStation4, "Pad"});
    Input::feed(ControllerPlugged{5, ControllerModel::XboxOne, "Other pad"});
    scene.frames();
    ASSERT_EQ(Input::controllers().size(), 2u);
    // Nobody has used a controller yet, so the first one plugged in is active. A press on another
    // makes that one active.
    EXPECT_EQ(Input::activeController()->name, "Pad");
    Input::feed(ControlMoved{5, Control::action1, 1});
    scene.frames();
    EXPECT_EQ(nameOf(Input::activeController()->model), "XboxOne");
    EXPECT_TRUE(Input::activeController()->anyWasPressed());
    Input::feed(StickMoved{4, Control::leftStickUp, {0.3f, 0}});  // worn, it trembles on the table
    scene.frames();
    EXPECT_EQ(Input::activeController()->name, "Other pad");
    EXPECT_FALSE(Input::controllerIsLost());
    // The active controller is pulled out and the remaining one takes over. The loss is still
    // reported until the player actually uses that one.
    Input::feed(ControllerUnplugged{5});
    scene.frames();
    EXPECT_EQ(Input::activeController()->name, "Pad");
    EXPECT_TRUE(Input::controllerIsLost());
    Input::feed(ControlMoved{4, Control::action1, 1});
    scene.frames();
    EXPECT_FALSE(Input::controllerIsLost());
}

TEST(Input, SticksRestAtZeroAndReachTheEnd) {
    TestScene scene;
    Input::feed(ControllerPlugged{0, ControllerModel::Unknown, "Worn pad"});
    const struct {
        Vector2 pushed;
        float left, up;
    } rows[] = {{{0.1f, -0.1f}, 0, 0}, {{-0.97f, 0}, 1, 0}, {{-0.575f, 0}, 0.5f, 0}, {{0, 1}, 0, 1}};
    for (const auto& row : rows) {
        Input::feed(StickMoved{0, Control::leftStickUp, row.pushed});
        scene.frames();
        EXPECT_NEAR(Input::activeController()->control(Control::leftStickLeft).value, row.left, 0.01);
        EXPECT_NEAR(Input::activeController()->control(Control::leftStickUp).value, row.up, 0.01);
    }
}

TEST(Input, ARecordedRunComesOutTheSame) {
    struct Flight : ActionSet {
        InputAction left{*this, "Left", {Key::LeftArrow, Control::leftStickLeft}},
            fire{*this, "Fire", {MouseButton::left}};
    };
    const std::string path = testing::TempDir() + "hands.txt";
    // Plays 40 frames and writes each one down as text: the action's value, a shot, what was typed
    // and where the fingers are. Events are fed before the frame runs, and each run has its own
    // set of actions, so two equal strings mean two equal runs.
    const auto states = [](TestScene& scene, auto&& eachFrame) {
        Flight flight;
        std::string all;
        for (int frame = 0; frame < 40; ++frame) {
            eachFrame(frame);
            scene.frames();
            all += toText(flight.left.value) + (flight.fire.wasPressed ? " fires" : "") + Input::typed() + '\n';
            for (const Touch& touch : Input::touches()) all += nameOf(touch.phase) + toText(touch.position.x) + '\n';
        }
        return all;
    };
    std::string played, replayed;
    {
        TestScene scene;
        Input::record(path);
        played = states(scene, [](int frame) {
            // The blanks in the name, the third as a position and the accented letter between
            // blanks are values that a text file could easily lose.
            if (frame == 2) Input::feed(ControllerPlugged{0, ControllerModel::Xbox360, "A pad with blanks"});
            if (frame % 3 == 0) Input::feed(StickMoved{0, Control::leftStickUp, {-float(frame) / 39, 0.1f}});
            // Alternates with the frame number: pressed in frames 0, 14 and 28, released in 7, 21
            // and 35.
            if (frame % 7 == 0) Input::feed(MousePressed{MouseButton::left, frame % 2 == 0});
            if (frame == 20) Input::feed(Touched{1, TouchPhase::began, {1 / 3.0f, 2}});
            if (frame == 30) Input::feed(TextTyped{" é "});
        });
    }
    {
        TestScene scene;
        Input::replay(path);
        replayed = states(scene, [](int frame) {
            if (frame < 10) Input::feed(KeyMoved{Key::LeftArrow, true});  // nobody's hands count now
        });
    }
    // The key fed during the replay would change the value of "Left" in the first frames if it
    // were heard.
    EXPECT_EQ(replayed, played);
    // Two runs in which nothing happened would be equal too, so at least one shot must be there.
    EXPECT_NE(played.find("fires"), played.npos);
}

TEST(Input, ABrokenRecordingSaysWhere) {
    TestScene scene;
    const struct {
        const char* text;
        const char* message;
    } rows[] = {{"# fine\n3 key Space down\n4 key Spice down", ":3: \"key Spice down"},
                {"jump", ":1: a line begins"},
                {"5 wheel 0 1\n4 wheel 0 1", ":2: the frames are out of order"},
                {"1 touch 1 began 5", ":1: "},
                {"1 stick 1 rightStickRight 1 1", ":1: "},
                {"1 key Space", ":1: "}};
    for (const auto& row : rows) {
        const std::string path = testing::TempDir() + "broken.txt";
        // The unnamed stream is destroyed at the end of this statement, so the file is written and
        // closed before it is replayed.
        std::ofstream(path) << row.text;
        try {
            Input::replay(path);
            // Reached when the broken text was accepted without an exception.
            ADD_FAILURE() << row.text;
        } catch (const std::runtime_error& error) {
            EXPECT_NE(std::string(error.what()).find(row.message), std::string::npos) << error.what();
        }
    }
    EXPECT_THROW(Input::replay("/nowhere/hands.txt"), std::runtime_error);
}

}  // namespace
}  // namespace engine
