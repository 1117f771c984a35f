/*
 * Turns SDL's events into those of `Input`. `read` empties SDL's queue through `translate`, which
 * has units and names converted and passes the results to `Input::feed`, where they wait until
 * `Input` applies them. Positions go from SDL's downward y to pixels counted from the lower left
 * corner. `awaitPlayer` blocks on the same queue while the window lacks the focus, and `follow`
 * keeps two of the flags that end this wait.
 */
#include "engine/input/Devices.h"

#include <SDL.h>

#include <algorithm>
#include <string>
#include <utility>

#include "engine/core/Log.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/input/KeyboardLayout.h"
#include "engine/input/SuddenEnd.h"

namespace engine {
namespace {

ControllerModel modelOf(SDL_GameController* device) {
    static constexpr std::pair<SDL_GameControllerType, ControllerModel> models[] = {
        {SDL_CONTROLLER_TYPE_XBOX360, ControllerModel::Xbox360},
        {SDL_CONTROLLER_TYPE_XBOXONE, ControllerModel::XboxOne},
        {SDL_CONTROLLER_TYPE_PS3, ControllerModel::PlayStation3},
        {SDL_CONTROLLER_TYPE_PS4, ControllerModel::PlayStation4},
        {SDL_CONTROLLER_TYPE_PS5, ControllerModel::PlayStation5},
        {SDL_CONTROLLER_TYPE_NINTENDO_SWITCH_PRO, ControllerModel::SwitchPro},
    };
    for (const auto& [type, model] : models)
        if (type == SDL_GameControllerGetType(device)) return model;
    return ControllerModel::Unknown;
}

void plugIn(int number) {
    SDL_GameController* const device = SDL_GameControllerOpen(number);
    if (!device) return log::warning(std::string("a controller cannot be used: ") + SDL_GetError());
    const char* name = SDL_GameControllerName(device);
    // Later events name the controller by its instance id, not by the number it was opened with,
    // so `Input` must know it by that id.
    Input::feed(ControllerPlugged{SDL_JoystickInstanceID(SDL_GameControllerGetJoystick(device)), modelOf(device),
                                  name ? name : "Controller"});
}

void unplug(int id) {
    // There is a handle only if `plugIn` could open the device; `Input` ignores an id that it does
    // not know.
    if (SDL_GameController* device = SDL_GameControllerFromInstanceID(id)) SDL_GameControllerClose(device);
    Input::feed(ControllerUnplugged{id});
}

void moveAxis(const SDL_ControllerAxisEvent& event) {
    SDL_GameController* const device = SDL_GameControllerFromInstanceID(event.which);
    const auto at = [&](int axis) {
        // An axis runs from -32768 to 32767, so its lower end would come out just below -1 without
        // the limit.
        return std::max(float(SDL_GameControllerGetAxis(device, SDL_GameControllerAxis(axis))) / 32767, -1.0f);
    };
    if (event.axis >= SDL_CONTROLLER_AXIS_TRIGGERLEFT) {
        const bool left = event.axis == SDL_CONTROLLER_AXIS_TRIGGERLEFT;
        Input::feed(ControlMoved{event.which, left ? Control::leftTrigger : Control::rightTrigger, at(event.axis)});
    } else {
        const bool left = event.axis <= SDL_CONTROLLER_AXIS_LEFTY;
        const int x = left ? SDL_CONTROLLER_AXIS_LEFTX : SDL_CONTROLLER_AXIS_RIGHTX;
        // An event tells of one axis, but `Input` needs the length of the whole push, so both are
        // read. The y axis follows its x axis in SDL's numbering and counts downwards, hence the
        // minus.
        Input::feed(StickMoved{event.which, left ? Control::leftStickUp : Control::rightStickUp, {at(x), -at(x + 1)}});
    }
}

void pressControl(const SDL_ControllerButtonEvent& event) {
    static constexpr std::pair<SDL_GameControllerButton, Control> buttons[] = {
        {SDL_CONTROLLER_BUTTON_A, Control::action1},
        {SDL_CONTROLLER_BUTTON_B, Control::action2},
        {SDL_CONTROLLER_BUTTON_X, Control::action3},
        {SDL_CONTROLLER_BUTTON_Y, Control::action4},
        {SDL_CONTROLLER_BUTTON_START, Control::start},
        {SDL_CONTROLLER_BUTTON_BACK, Control::select},
        {SDL_CONTROLLER_BUTTON_LEFTSHOULDER, Control::leftBumper},
        {SDL_CONTROLLER_BUTTON_RIGHTSHOULDER, Control::rightBumper},
        {SDL_CONTROLLER_BUTTON_LEFTSTICK, Control::leftStickButton},
        {SDL_CONTROLLER_BUTTON_RIGHTSTICK, Control::rightStickButton},
        {SDL_CONTROLLER_BUTTON_DPAD_UP, Control::padUp},
        {SDL_CONTROLLER_BUTTON_DPAD_DOWN, Control::padDown},
        {SDL_CONTROLLER_BUTTON_DPAD_LEFT, Control::padLeft},
        {SDL_CONTROLLER_BUTTON_DPAD_RIGHT, Control::padRight},
    };
    // A button that is not in the table, such as the guide button, feeds nothing.
    for (const auto& [button, control] : buttons)
        if (button == event.button) Input::feed(ControlMoved{event.which, control, float(event.state == SDL_PRESSED)});
}

/// The desktop counts a window in units of its own, and the picture may be a smaller one that fills it.
Vector2 pixelsPerUnit() {
    int width = 0, height = 0;
    SDL_GetWindowSize(Screen::window(), &width, &height);
    // A window 1600 units wide that shows a picture of 800 pixels gives 0.5. The lower limit of 1
    // avoids a division by zero.
    return {Screen::size().x / float(std::max(width, 1)), Screen::size().y / float(std::max(height, 1))};
}

void touch(const SDL_TouchFingerEvent& event, TouchPhase phase) {
    const Vector2 screen = Screen::size();
    // SDL gives fingers as fractions of the window, counted from its top left: y 0.25 on 1080
    // pixels becomes 810.
    Input::feed(Touched{int(event.fingerId), phase, {event.x * screen.x, (1 - event.y) * screen.y}});
}

void moveKey(const SDL_KeyboardEvent& event) {
    const Key key = KeyboardLayout().keyAt(event.keysym.scancode);
    // A key that is held down repeats its event; just the first press counts.
    if (key != Key::None && !event.repeat) Input::feed(KeyMoved{key, event.type == SDL_KEYDOWN});
}

// Fingers move the mouse in Input already, so what SDL makes of them is left out here.
void moveMouse(const SDL_MouseMotionEvent& event) {
    if (event.which == SDL_TOUCH_MOUSEID) return;
    const Vector2 unit = pixelsPerUnit();
    // The top, y 0, becomes row 1079 of a picture 1080 high. Motion is a difference, so it is
    // merely scaled and turned over.
    Input::feed(MouseMoved{{float(event.x) * unit.x, Screen::size().y - 1 - float(event.y) * unit.y},
                           {float(event.xrel) * unit.x, -float(event.yrel) * unit.y}});
}

void pressMouse(const SDL_MouseButtonEvent& event) {
    if (event.which == SDL_TOUCH_MOUSEID) return;
    const bool down = event.state == SDL_PRESSED;
    if (event.button == SDL_BUTTON_LEFT) Input::feed(MousePressed{MouseButton::left, down});
    if (event.button == SDL_BUTTON_RIGHT) Input::feed(MousePressed{MouseButton::right, down});
    if (event.button == SDL_BUTTON_MIDDLE) Input::feed(MousePressed{MouseButton::middle, down});
}

}  // namespace

Devices::Devices() {
    // Without controllers the game goes on with the other devices. Those plugged in already need
    // no search here, as SDL reports them as added.
    if (SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER) != 0) log::info(std::string("No controllers: ") + SDL_GetError());
    heedSuddenEnds();
}

Devices::~Devices() { SDL_QuitSubSystem(SDL_INIT_GAMECONTROLLER); }

void Devices::read() {
    for (SDL_Event event; SDL_PollEvent(&event);) translate(event);
}

void Devices::awaitPlayer() {
    // An earlier event may have left this set, and the wait would then end at once.
    mustDraw_ = false;
    // Sleeps until something happens, then takes in all that is queued before the flags are looked
    // at again. A failing `SDL_WaitEvent` ends the wait, too. What was fed meanwhile lies in
    // `Input` until the next frame.
    for (SDL_Event event; playerIsAway_ && !mustDraw_ && !World::current().shouldQuit && SDL_WaitEvent(&event);) {
        translate(event);
        read();
    }
}

void Devices::follow(const SDL_WindowEvent& event) {
    mustDraw_ |= event.event == SDL_WINDOWEVENT_EXPOSED || event.event == SDL_WINDOWEVENT_SIZE_CHANGED;
    const bool gone = event.event == SDL_WINDOWEVENT_FOCUS_LOST;
    if (!gone && event.event != SDL_WINDOWEVENT_FOCUS_GAINED) return;
    if (World::current().shouldQuit) return;  // or the last chance to save would be taken back
    playerIsAway_ = gone;
    Input::feed(AttentionMoved{gone ? Attention::elsewhere : Attention::here});
}

void Devices::translate(const SDL_Event& event) {
    switch (event.type) {
        case SDL_QUIT:
            // Once this is set, `follow` feeds no more changes of focus, so the message below
            // stands.
            World::current().shouldQuit = true;
            return Input::feed(AttentionMoved{Attention::elsewhere});  // the last chance to save
        case SDL_WINDOWEVENT:
            return follow(event.window);
        case SDL_KEYDOWN:
        case SDL_KEYUP:
            return moveKey(event.key);
        case SDL_TEXTINPUT:
            return Input::feed(TextTyped{event.text.text});
        case SDL_MOUSEMOTION:
            return moveMouse(event.motion);
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
            return pressMouse(event.button);
        case SDL_MOUSEWHEEL:
            return Input::feed(WheelTurned{{event.wheel.preciseX, event.wheel.preciseY}});
        case SDL_FINGERDOWN:
            return touch(event.tfinger, TouchPhase::began);
        case SDL_FINGERMOTION:
            return touch(event.tfinger, TouchPhase::moved);
        case SDL_FINGERUP:
            return touch(event.tfinger, TouchPhase::ended);
        case SDL_CONTROLLERDEVICEADDED:
            // Here `which` is the number to open the device by; in the controller events below it
            // is the instance id.
            return plugIn(event.cdevice.which);
        case SDL_CONTROLLERDEVICEREMOVED:
            return unplug(event.cdevice.which);
        case SDL_CONTROLLERAXISMOTION:
            return moveAxis(event.caxis);
        case SDL_CONTROLLERBUTTONDOWN:
        case SDL_CONTROLLERBUTTONUP:
            return pressControl(event.cbutton);
        default:
            return;
    }
}

}  // namespace engine
