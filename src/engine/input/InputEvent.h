#pragma once
#include <string>
#include <variant>

#include "engine/core/Maths.h"
#include "engine/input/Key.h"

namespace engine {

ENUM(TouchPhase, began, moved, stationary, ended, cancelled);
ENUM(Attention, here, elsewhere);
ENUM(ControllerModel, Unknown, Xbox360, XboxOne, PlayStation3, PlayStation4, PlayStation5, SwitchPro);

// What hands can do. Places are in pixels of the screen, from its lower left corner.
struct KeyMoved {
    Key key;
    bool down;
};
struct TextTyped {
    std::string text;
};
struct MouseMoved {
    Vector2 position, motion;
};
struct MousePressed {
    MouseButton button;
    bool down;
};
struct WheelTurned {
    Vector2 steps;
};
struct Touched {
    int id;
    TouchPhase phase;
    Vector2 position;
};
struct ControllerPlugged {
    int id;
    ControllerModel model;
    std::string name;
};
struct ControllerUnplugged {
    int id;
};
struct ControlMoved {
    int id;
    Control control;
    float value;
};
/// `stick` is the first of its four controls.
struct StickMoved {
    int id;
    Control stick;
    Vector2 value;
};
/// The player turned to another program, or came back.
struct AttentionMoved {
    Attention attention;
};

using InputEvent = std::variant<KeyMoved, TextTyped, MouseMoved, MousePressed, WheelTurned, Touched, ControllerPlugged,
                                ControllerUnplugged, ControlMoved, StickMoved, AttentionMoved>;

/// One readable line: "key Space down", "touch 1 began 100 200".
std::string toText(const InputEvent& event);
/// Throws std::runtime_error when it says nothing that can happen.
InputEvent parseInputEvent(const std::string& line);

}  // namespace engine
