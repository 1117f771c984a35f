/*
 * Pushes SDL events and a virtual controller through SDL's own queue and checks what Input makes
 * of them. The devices are opened first in each test; after that, pushed events take effect when a
 * frame runs or when the game waits for the player. Window events and quitting are also followed
 * to a component that records the pause messages it gets.
 */
#include "engine/input/Devices.h"

#include <SDL.h>

#include "TestScene.h"
#include "engine/input/Input.h"

namespace engine {
namespace {

void keyEvent(Uint32 type, SDL_Scancode place, bool repeat = false) {
    SDL_Event event{};
    event.type = type;
    event.key.keysym.scancode = place;
    event.key.repeat = repeat;
    // SDL copies the event into its queue, so a local one is enough.
    SDL_PushEvent(&event);
}

TEST(Devices, EachKeyIsPressedOnceHoweverLongItIsHeld) {
    TestScene scene;
    Input::openDevices();
    const struct {
        SDL_Scancode place;
        Key key;
    } rows[] = {
        {SDL_SCANCODE_Q, Key::Q},
        {SDL_SCANCODE_1, Key::Key1},
        {SDL_SCANCODE_LEFTBRACKET, Key::LeftBracket},
        {SDL_SCANCODE_SPACE, Key::Space},
        {SDL_SCANCODE_UP, Key::UpArrow},
        {SDL_SCANCODE_F12, Key::F12},
        {SDL_SCANCODE_KP_PERIOD, Key::PadPeriod},
        {SDL_SCANCODE_APPLICATION, Key::Menu},
        {SDL_SCANCODE_LCTRL, Key::LeftControl},
        {SDL_SCANCODE_RGUI, Key::RightCommand},
    };
    for (const auto& row : rows) {
        keyEvent(SDL_KEYDOWN, row.place);
        scene.frames();
        EXPECT_TRUE(Input::key(row.key).wasPressed) << nameOf(row.key);
        // The repeat and the release arrive in the same frame. Were a repeat taken for a new
        // press, wasPressed would be true beside wasReleased.
        keyEvent(SDL_KEYDOWN, row.place, true);
        keyEvent(SDL_KEYUP, row.place);
        scene.frames();
        EXPECT_TRUE(Input::key(row.key).wasReleased && !Input::key(row.key).wasPressed) << nameOf(row.key);
    }
    // A media key that matches none of the engine's keys must leave nothing held.
    keyEvent(SDL_KEYDOWN, SDL_SCANCODE_AUDIOPLAY);
    scene.frames();
    EXPECT_FALSE(Input::anyKeyIsHeld());
}

/// Writes down what it hears of the player's coming and going.
struct Watcher : Component {
    std::string heard;
    void applicationPaused(bool paused) { heard += paused ? "gone " : "back "; }
};
COMPONENT(Watcher) { MESSAGE(applicationPaused); }

void windowEvent(SDL_WindowEventID what) {
    SDL_Event event{};
    event.type = SDL_WINDOWEVENT;
    event.window.event = what;
    SDL_PushEvent(&event);
}

TEST(Devices, TheGameHearsWhenThePlayerTurnsAwayAndWaits) {
    TestScene scene;
    const Ref<Watcher> watcher = scene.add<Watcher>();
    Input::openDevices();
    scene.frames();
    EXPECT_FALSE(Input::playerIsAway());
    windowEvent(SDL_WINDOWEVENT_FOCUS_LOST);
    scene.frames();
    EXPECT_TRUE(Input::playerIsAway());
    // An event is already in the queue before each wait, so awaitPlayer() has something to return
    // for. Being uncovered ends this wait without bringing the player back.
    windowEvent(SDL_WINDOWEVENT_EXPOSED);
    Input::awaitPlayer();
    EXPECT_TRUE(Input::playerIsAway()) << "it only has to be drawn again";
    // The move comes before the focus, and after the wait the player must count as present. The
    // frame that follows lets the component hear "back ".
    windowEvent(SDL_WINDOWEVENT_MOVED);
    windowEvent(SDL_WINDOWEVENT_FOCUS_GAINED);
    Input::awaitPlayer();
    scene.frames();
    EXPECT_EQ(watcher->heard, "gone back ");

    SDL_Event close{};
    close.type = SDL_QUIT;
    SDL_PushEvent(&close);
    scene.frames();
    // Quitting sends the pause message again, although the player had just come back, and it
    // arrives in the same frame that sets shouldQuit.
    EXPECT_EQ(watcher->heard, "gone back gone ") << "the last chance to save";
    EXPECT_TRUE(scene.world.shouldQuit);
}

TEST(Devices, AControllerIsPluggedInPlayedAndPulledOut) {
    TestScene scene;
    // Without this hint SDL drops joystick events while no window of the program has the focus,
    // which is usual in a test run.
    SDL_SetHint(SDL_HINT_JOYSTICK_ALLOW_BACKGROUND_EVENTS, "1");
    Input::openDevices();
    // SDL returns a device index here, which the detaching below needs. It is not the instance id
    // by which the joystick is looked up.
    const int number = SDL_JoystickAttachVirtual(SDL_JOYSTICK_TYPE_GAMECONTROLLER, SDL_CONTROLLER_AXIS_MAX,
                                                 SDL_CONTROLLER_BUTTON_MAX, 0);
    ASSERT_GE(number, 0) << SDL_GetError();
    scene.frames(2);
    // Must stop the test on failure, because the first controller is used right after.
    ASSERT_EQ(Input::controllers().size(), 1u);

    SDL_Joystick* const stick = SDL_JoystickFromInstanceID(Input::controllers()[0]->id);
    // SDL's vertical axis points down, so the lowest value is the stick pushed fully up.
    SDL_JoystickSetVirtualAxis(stick, SDL_CONTROLLER_AXIS_LEFTY, -32768);
    SDL_JoystickSetVirtualAxis(stick, SDL_CONTROLLER_AXIS_TRIGGERRIGHT, 32767);
    SDL_JoystickSetVirtualButton(stick, SDL_CONTROLLER_BUTTON_DPAD_LEFT, 1);
    SDL_JoystickSetVirtualButton(stick, SDL_CONTROLLER_BUTTON_START, 1);
    scene.frames();
    const Controller& pad = *Input::controllers()[0];
    for (Control control : {Control::leftStickUp, Control::rightTrigger, Control::padLeft, Control::start})
        EXPECT_TRUE(pad.control(control).wasPressed) << nameOf(control);
    EXPECT_FALSE(pad.control(Control::leftStickDown).isHeld());

    // The reference to the pad must not be used from here on, as the controller leaves the list.
    SDL_JoystickDetachVirtual(number);
    scene.frames(2);
    EXPECT_TRUE(Input::controllers().empty());
}

}  // namespace
}  // namespace engine
