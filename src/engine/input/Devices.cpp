#include "engine/input/Devices.h"

#include <SDL.h>

#include <algorithm>
#include <string>

#include "engine/core/Log.h"
#include "engine/input/Input.h"

namespace engine {
namespace {

Key keyOf(const SDL_Keysym& key) {
    // Letters go by what is printed on the key, all others by their place.
    if (key.sym >= SDLK_a && key.sym <= SDLK_z) return Key(int(Key::A) + key.sym - SDLK_a);
    if (key.scancode >= SDL_SCANCODE_LCTRL && key.scancode <= SDL_SCANCODE_RGUI)
        return Key(int(Key::LeftControl) + key.scancode - SDL_SCANCODE_LCTRL);
    if (key.scancode >= SDL_SCANCODE_1 && key.scancode <= SDL_SCANCODE_APPLICATION)
        return Key(int(Key::Key1) + key.scancode - SDL_SCANCODE_1);
    return Key::None;
}

ControllerModel modelOf(SDL_GameController* device) {
    switch (SDL_GameControllerGetType(device)) {
    case SDL_CONTROLLER_TYPE_XBOX360: return ControllerModel::Xbox360;
    case SDL_CONTROLLER_TYPE_XBOXONE: return ControllerModel::XboxOne;
    case SDL_CONTROLLER_TYPE_PS3: return ControllerModel::PlayStation3;
    case SDL_CONTROLLER_TYPE_PS4: return ControllerModel::PlayStation4;
    case SDL_CONTROLLER_TYPE_PS5: return ControllerModel::PlayStation5;
    case SDL_CONTROLLER_TYPE_NINTENDO_SWITCH_PRO: return ControllerModel::SwitchPro;
    default: return ControllerModel::Unknown;
    }
}

void plugIn(int number) {
    SDL_GameController* const device = SDL_GameControllerOpen(number);
    if (!device) return log::warning(std::string("a controller cannot be used: ") + SDL_GetError());
    const char* name = SDL_GameControllerName(device);
    Input::feed(ControllerPlugged{SDL_JoystickInstanceID(SDL_GameControllerGetJoystick(device)), modelOf(device),
                                  name ? name : "Controller"});
}

void unplug(int id) {
    if (SDL_GameController* device = SDL_GameControllerFromInstanceID(id)) SDL_GameControllerClose(device);
    Input::feed(ControllerUnplugged{id});
}

void moveAxis(const SDL_ControllerAxisEvent& event) {
    const auto at = [&](int axis) {
        const Sint16 value = SDL_GameControllerGetAxis(SDL_GameControllerFromInstanceID(event.which), SDL_GameControllerAxis(axis));
        return std::max(float(value) / 32767, -1.0f);
    };
    switch (event.axis) {
    case SDL_CONTROLLER_AXIS_TRIGGERLEFT: return Input::feed(ControlMoved{event.which, Control::leftTrigger, at(event.axis)});
    case SDL_CONTROLLER_AXIS_TRIGGERRIGHT: return Input::feed(ControlMoved{event.which, Control::rightTrigger, at(event.axis)});
    default: break;
    }
    const bool left = event.axis == SDL_CONTROLLER_AXIS_LEFTX || event.axis == SDL_CONTROLLER_AXIS_LEFTY;
    const int x = left ? SDL_CONTROLLER_AXIS_LEFTX : SDL_CONTROLLER_AXIS_RIGHTX;
    Input::feed(StickMoved{event.which, left ? Control::leftStickUp : Control::rightStickUp, {at(x), -at(x + 1)}});
}

void pressControl(const SDL_ControllerButtonEvent& event) {
    // In the order of SDL's own numbers; the maker's own button does nothing here.
    static constexpr int controls[] = {int(Control::action1), int(Control::action2), int(Control::action3), int(Control::action4),
        int(Control::select), -1, int(Control::start), int(Control::leftStickButton), int(Control::rightStickButton),
        int(Control::leftBumper), int(Control::rightBumper), int(Control::padUp), int(Control::padDown), int(Control::padLeft),
        int(Control::padRight)};
    if (event.button >= std::size(controls) || controls[event.button] < 0) return;
    Input::feed(ControlMoved{event.which, Control(controls[event.button]), event.state == SDL_PRESSED ? 1.0f : 0.0f});
}

/// A place in the window, counted in its own units from the upper left corner, in pixels from the lower left one.
Vector2 pixelAt(Uint32 windowNumber, float x, float y) {
    SDL_Window* const window = SDL_GetWindowFromID(windowNumber);
    if (!window) return {x, y};
    int width = 1, height = 1, pixelsWide = 1, pixelsHigh = 1;
    SDL_GetWindowSize(window, &width, &height);
    SDL_GetWindowSizeInPixels(window, &pixelsWide, &pixelsHigh);
    return {x * float(pixelsWide) / float(width), float(pixelsHigh) - 1 - y * float(pixelsHigh) / float(height)};
}

void touch(const SDL_TouchFingerEvent& event, TouchPhase phase) {
    int width = 1, height = 1;
    if (SDL_Window* window = SDL_GetWindowFromID(event.windowID)) SDL_GetWindowSizeInPixels(window, &width, &height);
    Input::feed(Touched{int(event.fingerId), phase, {event.x * float(width), (1 - event.y) * float(height)}});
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
    if (SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER) != 0)
        log::info(std::string("No controllers: ") + SDL_GetError());
}

Devices::~Devices() {
    SDL_QuitSubSystem(SDL_INIT_GAMECONTROLLER);
}

void Devices::read() {
    for (SDL_Event event; SDL_PollEvent(&event);) translate(event);
}

void Devices::translate(const SDL_Event& event) {
    switch (event.type) {
    case SDL_QUIT: World::current().shouldQuit = true; break;
    case SDL_KEYDOWN:
    case SDL_KEYUP: {
        const Key key = keyOf(event.key.keysym);
        if (key != Key::None && !event.key.repeat) Input::feed(KeyMoved{key, event.type == SDL_KEYDOWN});
        break;
    }
    case SDL_TEXTINPUT: Input::feed(TextTyped{event.text.text}); break;
    case SDL_MOUSEMOTION:
        if (event.motion.which != SDL_TOUCH_MOUSEID)
            Input::feed(MouseMoved{pixelAt(event.motion.windowID, float(event.motion.x), float(event.motion.y)),
                                   {float(event.motion.xrel), -float(event.motion.yrel)}});
        break;
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP: pressMouse(event.button); break;
    case SDL_MOUSEWHEEL: Input::feed(WheelTurned{{event.wheel.preciseX, event.wheel.preciseY}}); break;
    case SDL_FINGERDOWN: touch(event.tfinger, TouchPhase::began); break;
    case SDL_FINGERMOTION: touch(event.tfinger, TouchPhase::moved); break;
    case SDL_FINGERUP: touch(event.tfinger, TouchPhase::ended); break;
    case SDL_CONTROLLERDEVICEADDED: plugIn(event.cdevice.which); break;
    case SDL_CONTROLLERDEVICEREMOVED: unplug(event.cdevice.which); break;
    case SDL_CONTROLLERAXISMOTION: moveAxis(event.caxis); break;
    case SDL_CONTROLLERBUTTONDOWN:
    case SDL_CONTROLLERBUTTONUP: pressControl(event.cbutton); break;
    default: break;
    }
}

}  // namespace engine
